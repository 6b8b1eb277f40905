/*
 * Reads the saved purposes whenever the dictionary reports a change and hands them out as
 * suggestions through `itemsChange`; it doesn't set its own `options` here. An action on a
 * suggestion goes the other way: `runAction` closes the list and passes the entry behind the
 * suggestion to the service for its type. `RelatedData` joins the two paths, as it carries the
 * entry from the reading to the action.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, forwardRef, Input, OnInit, Optional, Output } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { asapScheduler, catchError, EMPTY, observeOn, switchMap } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { PaymentPurposeKind, PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { DescriptionActionService } from 'corvane/dictionary/services/description-action.service';
import { RecipientActionService } from 'corvane/dictionary/services/recipient-action.service';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DescriptionEditMobileComponent } from './description-edit-mobile.component';
import { SuggestionAction } from './string-autocomplete.component';
import { StringAutocomplteInputBaseComponent } from './string-autocomplte-input-base.component';
import { suggestionPieces } from './suggestion-pieces';

export interface DictionaryModeConfig {
  withEditAction?: boolean;
  withDeleteAction?: boolean;
}

/**
 * `runAction` hands an action's name on unchanged, so the names here have to be those the action
 * services know.
 */
const editAction: SuggestionAction = { name: 'update', label: 'Изменить', icon: 'edit' };
const deleteAction: SuggestionAction = { name: 'delete', label: 'Удалить', icon: 'bin' };

/** A field that suggests the company's saved payment purposes and lets the user add, change and delete them. */
@Component({
  selector: 'string-autocomplete-with-dictionary',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: suggestionPieces,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => StringAutocompleteWithDictionaryMobileComponent), multi: true }],
  templateUrl: './string-autocomplte-input-mobile.component.html',
  styleUrl: './string-autocomplte-input-mobile.component.scss',
})
export class StringAutocompleteWithDictionaryMobileComponent extends StringAutocomplteInputBaseComponent implements OnInit {
  @Input() purposeKind: PaymentPurposeKind = 'purpose';
  /** Emits the saved purposes as suggestions, at first and after each change of the company's list. */
  @Output() readonly itemsChange = new EventEmitter<SelectItemModel[]>();

  override itemActions: SuggestionAction[] = [];
  override readonly isNameFirst = true;

  /**
   * Never null, as the setter replaces a missing config with an empty one.
   */
  private _config: DictionaryModeConfig = {};

  /**
   * `RecipientActionService` is null where nothing provides it, and actions on recipients then do
   * nothing more than close the list.
   */
  constructor(
    private readonly _dictionary: DictionaryService,
    private readonly _descriptionActions: DescriptionActionService,
    @Optional() private readonly _recipientActions: RecipientActionService | null,
  ) {
    super();
  }

  get withDictionaryModeConfig(): DictionaryModeConfig {
    return this._config;
  }
  @Input() set withDictionaryModeConfig(config: DictionaryModeConfig | null | undefined) {
    this._config = config ?? {};
    // Built anew at each assignment, with editing first: `{ withDeleteAction: true }` gives only
    // `deleteAction`, both flags give `editAction, deleteAction`. Changing a flag inside the same
    // object doesn't get here.
    this.itemActions = [...(this._config.withEditAction ? [editAction] : []), ...(this._config.withDeleteAction ? [deleteAction] : [])];
  }

  ngOnInit(): void {
    // `purposeKind` is looked up at each reading, but a new kind alone doesn't start one.
    const read = () => (this.purposeKind === 'purpose' ? this._dictionary.getPaymentPurpose() : this._dictionary.getDescriptions());
    // A newer change drops a reading still under way, so an old list can't arrive last. The error
    // is caught inside `switchMap`: it ends only that reading, while outside it would end the
    // whole stream and later changes would go unread.
    const purposes = this._dictionary._isDictionaryListChange$.pipe(
      // When the list can't be read, the user can still type a text.
      switchMap(() => read().pipe(catchError(() => EMPTY))),
      // A cached list would otherwise come while the control is being drawn.
      observeOn(asapScheduler),
    );
    // A failed reading emits nothing, so the receiver keeps the list it had. The subscription ends
    // with the component.
    this.untilDestroyed(purposes, (list) => this.itemsChange.emit(list.map(toItem)));
  }

  override runAction(item: SelectItemModel, action: string): void {
    this.handlePaymentPurposeAction(item, action);
  }

  handlePaymentPurposeAction(item: SelectItemModel, action: string): void {
    // Otherwise the field would get the focus back and open its list behind the modal.
    this.queryInputElem?.nativeElement.blur();
    // After a blur the base class waits 500 ms before it leaves the field; this hides the list at
    // once.
    this.close();
    const entry: unknown = item.RelatedData;
    // Needs a real `RecipientModel` instance. A plain object with the same fields would be handled
    // as a payment purpose, and the cast there checks nothing at run time.
    if (entry instanceof RecipientModel) this._recipientActions?.handleRecipientAction(action, entry);
    else this._descriptionActions.handleContragentAction(action, entry as PaymentPurposeModel, DescriptionEditMobileComponent);
  }
}

function toItem(purpose: PaymentPurposeModel): SelectItemModel {
  // Value and name are the same text, so the field shows the same whether
  // `showTextInsteadRawValue` is set or not. The whole purpose goes along, as the row actions need
  // more than its text.
  return new SelectItemModel(purpose.Purpose, purpose.Purpose ?? '', undefined, undefined, purpose);
}
