/*
 * Lays out the history of requested statements and leaves its state to the inherited base, which
 * supplies the list, the filter and the handlers used in the template. A new period goes to
 * `selectPeriod`, the end of the list asks for more through `loadMore`, and a tapped status chip
 * goes to `selectStatus`. `Model` drives both the load state around the list and the end marker
 * below it, while the rows come from `AccountStatementsList` and are tracked by `Id`. `isFiltered`
 * separates two kinds of emptiness: a filter without matches gets a short text, and a history
 * without statements also gets the explanatory note.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { StatementHistoryBaseComponent } from './statement-history-base.component';
import { StatementHistoryItemComponent } from './statement-history-item.component';

/** The requested statements, both finished ones and those in preparation. */
@Component({
  selector: 'app-statement-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarInChipComponent,
    ContainerWithShadowComponent,
    CustomChipComponent,
    CustomModalComponent,
    ListEndComponent,
    LoadStateComponent,
    StatementHistoryItemComponent,
    TranslatePipe,
  ],
  template: `
    <div class="chips">
      <app-calendar-in-chip [selectedPeriod]="selectedPeriod" (onPeriodChange)="selectPeriod($event)" />
    </div>
    <kw-load-state
      failedText="Не удалось загрузить историю выписок"
      [emptyText]="isFiltered ? 'Нет выписок с таким статусом' : 'Здесь будут ваши выписки'"
      emptyIcon="documents"
      [of]="Model"
    >
      <app-container-with-shadow>
        @for (statement of AccountStatementsList; track statement.Id) {
          <app-statement-history-item [document]="statement" />
        }
      </app-container-with-shadow>
      <app-list-end failedText="Не удалось загрузить историю выписок" [list]="Model" (more)="loadMore()" />
      @if (!isFiltered) {
        <p whenEmpty class="note">
          {{ 'Вы ещё не запрашивали выписки.' | translate }}
          <br />
          {{ 'Когда вы отправите заявку, готовый документ появится в архиве' | translate }}
        </p>
      }
    </kw-load-state>

    @if (isOpenedFilterModal) {
      <app-custom-modal (close)="closeFilter()">
        <h2>{{ 'Статус' | translate }}</h2>
        <div class="chips">
          @for (status of statuses; track status.Name) {
            <app-custom-chip [label]="status.Name" [isActive]="status.isActive" (click)="selectStatus(status)" />
          }
        </div>
      </app-custom-modal>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .chips {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
      margin-bottom: var(--space-2);
    }

    h2 {
      margin-bottom: var(--space-2);
    }

    .note {
      color: var(--text-muted);
    }
  `,
})
export class StatementHistoryComponent extends StatementHistoryBaseComponent {
  /**
   * While this is false the sheet and its chips are not created at all, and a parent that binds
   * nothing leaves it closed. The template only reads the flag; a request to close the sheet goes
   * to the inherited `closeFilter()`.
   */
  @Input() isOpenedFilterModal = false;
}
