/*
 * Offers the letter types as a group of radio buttons and emits the code of the chosen one. The
 * opener fills in `types` and `selectedType` before showing the sheet, and closes it after the
 * choice.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DictionaryMailTypeModel } from 'corvane/mail/mail-dictionaries';

/** Filters letters by type; the first entry stands for all types. */
@Component({
  selector: 'app-mail-filter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'Тип документа' | translate }}</h2>
    <div role="radiogroup" [attr.aria-label]="'Тип документа' | translate">
      @for (type of types; track type.Id) {
        <button type="button" role="radio" [attr.aria-checked]="type.Code === selectedType?.Code" (click)="selectType(type)">
          {{ type.Caption ?? '' | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-4) var(--page-padding);
    }

    h2 {
      padding: 0 var(--space-3) var(--space-2);
    }

    button {
      display: block;
      width: 100%;
      min-height: var(--touch-target);
      padding: var(--space-2) var(--space-3);
      color: var(--text);
      text-align: start;
      border-radius: var(--radius-m);

      &[aria-checked='true'] {
        font-weight: 600;
        color: var(--brand);
        background: var(--brand-soft);
      }
    }
  `,
})
export class MailFilterComponent extends ModalBaseComponent {
  types: Pick<DictionaryMailTypeModel, 'Id' | 'Code' | 'Caption'>[] = [];
  /**
   * The template compares codes, not objects. The entry for all types has no code, so a selection
   * with an undefined code marks that entry as checked.
   */
  selectedType?: Pick<DictionaryMailTypeModel, 'Code'>;

  selectType(type: Pick<DictionaryMailTypeModel, 'Code'>): void {
    this.selectedType = type;
    // Emits undefined for the entry that stands for all types, so a subscriber must take undefined
    // as "no filter" and not as a cancelled choice.
    this.submit.next(type.Code);
  }
}
