import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { HistoryRegularStatementsActionService } from 'corvane/statement/regular/regular-statements-action.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { RegularStatementItemBaseComponent } from './regular-statement-item-base.component';

/** One regular statement of the list. */
@Component({
  selector: 'regular-statement-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, TranslatePipe],
  template: `
    <button type="button" class="statement" (click)="open.emit()">
      <span class="name">
        {{ item.UnloadTypeTitle | translate }}
        <small>{{ item.FormatTitle }}</small>
      </span>
      <span class="more">{{ 'Счёт' | translate }} *{{ item.AccNumber?.slice(-4) }}</span>
      <span class="more">{{ item.PeriodTypeTitle | translate }}, {{ item.TimeInterval }}</span>
      <span class="more">{{ item.EmailsTitle.join(', ') }}</span>
    </button>
    <kw-content-menu [inversion]="true">
      @for (action of item.MainActions; track action.Value) {
        <button type="button" class="content-menu__item" (click)="toAction(action.Value, $event)">{{ action.Title | translate }}</button>
      }
    </kw-content-menu>
  `,
  styleUrl: '../statement-row.scss',
})
export class RegularStatementItemComponent extends RegularStatementItemBaseComponent {
  @Output() readonly open = new EventEmitter<void>();

  constructor(
    formManager: HistoryRegularStatementFormManagerService,
    actions: HistoryRegularStatementsActionService,
    ending: DocumentEndingService,
  ) {
    super(formManager, actions, ending);
  }
}
