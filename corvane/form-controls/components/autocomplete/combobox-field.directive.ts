/*
 * Binds a text field's attributes and its click to the state of the `StringAutocompleteComponent`
 * it is given, and keeps no state of its own. The field points to the list and its current row
 * only while the list is shown: with `listId` `suggestions-3` and `CurrentIndex` 2 the row's id
 * must be `suggestions-3-2`.
 */
import { Directive, Input } from '@angular/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { StringAutocompleteComponent } from './string-autocomplete.component';

/** Tells screen readers that the list of suggestions belongs to the text field. */
@Directive({
  selector: 'input[comboboxField], textarea[comboboxField]',
  hostDirectives: [ControlFieldDirective],
  host: {
    role: 'combobox',
    autocomplete: 'off',
    spellcheck: 'false',
    'aria-autocomplete': 'list',
    '[readOnly]': 'owner.isDisabled',
    '(click)': 'owner.open()',
    '[attr.inputmode]': 'owner.inputMode',
    '[attr.autocapitalize]': 'owner.inputMode === "email" ? "none" : null',
    '[attr.aria-expanded]': 'owner.isListShown',
    '[attr.aria-controls]': 'owner.isListShown ? owner.listId : null',
    '[attr.aria-activedescendant]': 'owner.isListShown && owner.CurrentIndex >= 0 ? owner.listId + "-" + owner.CurrentIndex : null',
  },
})
export class ComboboxFieldDirective {
  /**
   * A click reaches `open()`, which shows the list only once the owner counts as focused.
   */
  @Input({ alias: 'comboboxField', required: true }) owner!: StringAutocompleteComponent;
}
