import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryFilterFormComponent } from 'corvane/history/filter/history-filter-form.component';
import { HistoryListBaseComponent } from './history-list-base.component';
import { HistoryListContentComponent } from './history-list-content.component';

/** A table of claims and documents with a short filter. The parent chooses them with `changeOption`. */
@Component({
  selector: 'simple-corporate-history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryFilterFormComponent, HistoryListContentComponent, TranslatePipe],
  template: `
    <history-filter-form [model]="ListModel.FilterModel" />
    @if (isResetFilterButton) {
      <button type="button" (click)="resetFilter()">{{ 'Сбросить фильтр' | translate }}</button>
    }
    <div class="header">
      <span>№</span>
      <span>{{ 'Дата, тип заявки, статус' | translate }}</span>
    </div>
    <history-list-content
      emptyText="Вы ещё не совершали транзакций"
      [model]="ListModel"
      [loading]="Loading"
      [failed]="hasFailed"
      [withoutGroups]="!!options.withoutGroups"
      [defaultActions]="defaultActions"
      (retry)="init()"
      (direct)="direct($event)"
    />
  `,
  styles: `
    button {
      min-height: var(--touch-target);
      color: var(--link);
    }

    .header {
      display: flex;
      gap: var(--space-4);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class SimpleCorporateHistoryListComponent extends HistoryListBaseComponent {}
