/*
 * Shows one statement as a button with its main data, the account cut to its last four characters,
 * and beside it a menu of actions. A click on the button is reported through open, and the parent
 * list does the navigation. A menu choice goes to toAction of the base class, where update opens a
 * modal form and delete starts a claim; other values have no further effect. afterDelete is not
 * overridden, so the row itself does nothing more once the result has been read.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { HistoryRegularStatementsActionService } from 'corvane/statement/regular/regular-statements-action.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { RegularStatementItemBaseComponent } from './regular-statement-item-base.component';

/** One regular statement of the list. */
@Component({
  selector: 'regular-statement-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, TranslatePipe, UnlessAwaitedComponent],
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
    <unless-awaited quiet [types]="types" [about]="{ of: item.AccId, act: item.RequestIdToChange }">
      <kw-content-menu [inversion]="true">
        @for (action of item.MainActions; track action.Value) {
          <button type="button" class="content-menu__item" (click)="toAction(action.Value, $event)">
            {{ (action.Value === 'delete' ? 'Отключить' : action.Title) | translate }}
          </button>
        }
      </kw-content-menu>
    </unless-awaited>
  `,
  styleUrl: '../statement-row.scss',
})
export class RegularStatementItemComponent extends RegularStatementItemBaseComponent {
  /**
   * Carries no value, because the parent binds it inside its loop, where the statement is at hand.
   */
  @Output() readonly open = new EventEmitter<void>();

  /**
   * A ready array, unlike the enum that the details page exposes, so the template passes it on as
   * it is.
   */
  protected readonly types = [DocumentTypes.scheduled_statement_request];

  constructor(
    formManager: HistoryRegularStatementFormManagerService,
    actions: HistoryRegularStatementsActionService,
    ending: DocumentEndingService,
  ) {
    super(formManager, actions, ending);
  }
}
