/*
 * Lets the user choose a person for a cash order, look at the data held on them and start
 * creating, changing or deleting such a record. The select writes to the recipient control of the
 * form, and the person found there decides whether the details can be opened. The actions
 * themselves are carried out by a shared service, which receives the form as well. The rows of
 * details are computed from the person at every render, so nothing here has to be refreshed after
 * a change.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { RecipientForm } from 'corvane/claims/cash-order/form/cash-recipient';
import { RecipientFormMobileComponent } from 'corvane/claims/recipient-form/recipient-form-mobile.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { RecipientActionTypes } from 'corvane/dictionary/enums/recipient-action-types.enum';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { RecipientActionService } from 'corvane/dictionary/services/recipient-action.service';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** The person who fetches or brings the cash, with their data on the bank's record and a way to correct them. */
@Component({
  selector: 'cash-recipient',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, CustomSelectFormControlComponent, KeyValueComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    <kw-form-group>
      <select-control useScrollToControl [model]="form.Recipient.Control" [form]="form.Form" />
      <button type="button" class="add" (click)="run(actions.create)">{{ 'Добавить человека' | translate }}</button>
      @if (form.Recipient.person; as person) {
        <button type="button" class="toggle" [attr.aria-expanded]="isRecipientInfoOpened" (click)="toggle()">
          {{ title | translate }}
          <app-custom-icon width="20" height="20" color="currentColor" [name]="isRecipientInfoOpened ? 'arrow_up' : 'arrow_down'" />
        </button>
        @if (isRecipientInfoOpened) {
          <div>
            @for (row of describe(person); track row[0]) {
              <app-key-value [key]="row[0]" [value]="row[1]" />
            }
            @if (person.Id !== undefined) {
              <div class="buttons">
                <button type="button" class="add" (click)="run(actions.update, person)">{{ 'Изменить' | translate }}</button>
                <button type="button" class="add" (click)="run(actions.delete, person)">{{ 'Удалить из списка' | translate }}</button>
              </div>
            }
          </div>
        }
      }
    </kw-form-group>
  `,
  styles: `
    .add {
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }

    .toggle {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch-target);
      font: var(--font-body-strong);
      text-align: start;
    }

    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-6);
    }
  `,
})
export class CashRecipientComponent {
  @Input({ required: true }) form!: RecipientForm;
  /**
   * Goes through the translate pipe in the template, so callers pass the untranslated text.
   */
  @Input() title = 'Личные данные получателя';

  /**
   * Belongs to the component and not to the person: if another person is chosen while the details
   * are open, they stay open and show the new data.
   */
  isRecipientInfoOpened = false;
  /**
   * A template reaches only members of its class, so the enum is exposed here for the click
   * handlers.
   */
  protected readonly actions = RecipientActionTypes;

  constructor(private readonly _recipientActions: RecipientActionService) {}

  protected toggle(): void {
    this.isRecipientInfoOpened = !this.isRecipientInfoOpened;
  }

  /**
   * Creating passes no person, while changing and deleting pass the one on display. The mobile
   * form component goes along as an argument, so the shared service needs no knowledge of which
   * form this application uses.
   */
  protected run(action: RecipientActionTypes, person?: RecipientModel): void {
    this._recipientActions.handleRecipientAction(action, person, RecipientFormMobileComponent, this.form);
  }

  /**
   * Builds new arrays at every call. The template therefore tracks rows by their caption, which
   * keeps the drawn elements in place but requires the captions to differ from one another.
   */
  protected describe(person: RecipientModel): [caption: string, value: string][] {
    // Empty parts are dropped before joining, so no stray space remains: series 12 and number 345
    // give "12 345", and a number without a series gives just "345".
    const document = [person.RecipientDocSer, person.RecipientDocNum].filter(Boolean).join(' ');
    const issued = [person.RecipientDocIssueBy, formatDateTostring(person.RecipientDocIssueDate)].filter(Boolean).join(', ');
    const rows: [string, string | undefined][] = [
      ['Дата рождения', formatDateTostring(person.RecipientBirthdate)],
      ['Место рождения', person.RecipientBirthplace],
      ['Адрес регистрации', person.RecipientAddress],
      ['Документ', document],
      ['Кем и когда выдан', issued],
    ];
    // Leaves out rows without a value, including the joined ones when both of their parts are
    // missing. The type predicate tells TypeScript that the remaining values are strings, which
    // the return type demands.
    return rows.filter((row): row is [string, string] => Boolean(row[1]));
  }
}
