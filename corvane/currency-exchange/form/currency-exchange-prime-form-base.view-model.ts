/*
 * Builds the controls for the accounts, the payee and the notice of an exchange order. Account
 * lists arrive through two subjects, and each new list replaces the items and the choice in its
 * control. The commission types and countries are plain fields, read once while the controls are
 * built, so they must be filled before that. Bank, operation code and contract lists start empty
 * and are supplied later.
 */
import { Subject, takeUntil } from 'rxjs';

import { checkWithoutRu } from 'corvane/core/forms/validation/text.validators';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { CurrencyExchangeDocumentBaseModel } from 'corvane/currency-exchange/orders/currency-exchange-document-base.model';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { getIbanControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccountField, ExchangeField } from './exchange-fields';

type Accounts = SelectProductFormControlItemViewModel[];

/**
 * Shared by the fields for a bank's SWIFT code, which has at most 11 characters. The mask matches
 * everything but Latin letters and digits, so in 'ABCD-22 X' it finds the hyphen and the space.
 * The control's own search is off because the form manager connects both fields to its bank
 * search.
 */
const swiftSearch: FormControlOptions = {
  showDescription: true,
  allowInput: true,
  offDefaultSearch: true,
  setSelectedItemWhenUnfocused: true,
  showSignList: true,
  signListMessage: 'Введите минимум 3 символа для поиска',
  regexpReplaceMask: /[^a-z\d]/gi,
  maxLength: 11,
};
/**
 * Makes a field required. A field that may stay empty has to set `required: false` after spreading
 * this object, as the later property wins.
 */
const latin = { customValidators: checkWithoutRu(), required: true };

/** The fields of the exchange form that don't depend on the pair: accounts, payee, and the notice to the payee. */
export abstract class CurrencyExchangePrimeFormBaseViewModel extends DocumentCreateFormViewModel<
  CurrencyExchangeDocumentBaseModel,
  ExchangeField
> {
  /** The accounts that each side offers now. The first one is chosen by itself. */
  readonly debitAcc$ = new Subject<Accounts>();
  /**
   * A `Subject` keeps no last value: a list sent before the control has been created is lost.
   * Create the account controls first, then send the lists.
   */
  readonly creditAcc$ = new Subject<Accounts>();
  commissionTypes: SelectItemModel[] = [];
  countries: SelectItemModel[] = [];

  constructor() {
    // The purchase type is only the starting one. The factory reads `DocType` when it is called,
    // so once the type has changed to a sale it creates a sale order. It mustn't run inside the
    // parent's constructor, where `this` isn't available yet.
    super(DocumentTypes.doc_currbuy, DocumentModules.rozuvoz_curr, () => new CurrencyExchangeDocumentBaseModel(this.DocType));
  }

  getDebitAccControl(): FormControlViewModel {
    return this._createAccount('DebitAccId', 'Счёт списания', this.debitAcc$);
  }

  getCreditAccControl(): FormControlViewModel {
    return this._createAccount('CreditAccId', 'Счёт зачисления', this.creditAcc$);
  }

  /**
   * The payee's account for a purchase paid out to another bank. The list of banks starts empty,
   * and the search fills it as the user types the code.
   */
  getCreditOtherBankBuyControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel(
        'CreditIban',
        '',
        getIbanControlOptions({ label: 'Счет зачисления', hint: 'Номер счёта или IBAN: от 5 до 34 латинских букв и цифр' }),
      ),
      new AutocompleteInputFormControlViewModel('CreditBankSwift', '', [], { label: 'SWIFT-код банка', required: true, ...swiftSearch }),
    ];
  }

  /**
   * The payee's account for a sale paid out to another bank. The masks consist of nine and twenty
   * digits, the lengths of a Russian BIK and account number, and `minLength` also holds the
   * account number to its full length.
   */
  getCreditOtherBankSellControls(): FormControlViewModel[] {
    // `OUR_G` isn't offered for these transfers. The filter makes a new array, so the shared list
    // of types keeps all its entries.
    const types = this.commissionTypes.filter(({ Value }) => Value !== 'OUR_G');
    return [
      new AutocompleteInputFormControlViewModel('CreditBankBik', '', [], {
        label: 'БИК банка',
        required: true,
        allowInput: true,
        inputMode: 'numeric',
        kwMask: { mask: '9'.repeat(9) },
      }),
      new TextFormControlViewModel('CreditAccNumber', '', {
        label: 'Номер счёта',
        required: true,
        inputMode: 'numeric',
        minLength: 20,
        kwMask: { mask: '9'.repeat(20) },
      }),
      new SelectFormControlViewModel('CommissionType', 'OUR', types, { label: 'Тип комиссии за перевод', showMessage: false }),
    ];
  }

  /**
   * Neither contact is marked as required here, whatever the checkbox says; a value that is
   * entered has to pass its own check.
   */
  getNotifyControls(): FormControlViewModel[] {
    return [
      new CheckboxFormControlViewModel('NotifyReceiverEnabled', false, { label: 'Уведомить о переводе', showMessage: false }),
      new PhoneFormControlViewModel('NotifyReceiverPhone', '', {
        label: 'Номер телефона',
        customValidators: ValidationService.validatePhone(),
        kwMask: { mask: '+7 (999) 999-99-99', unMask: true },
      }),
      new TextFormControlViewModel('NotifyReceiverEmail', '', {
        label: 'E-Mail',
        inputMode: 'email',
        customValidators: ValidationService.getEmailValidatorForChangeEmail(),
      }),
    ];
  }

  /** The foreign payee, and the data for currency control. */
  protected _getBeneficiaryControls(): FormControlViewModel[] {
    // `House` is the one Latin field that may stay empty, which is why its `required: false`
    // follows the spread. `getBankNow` is handed over as a function, not as a date taken while the
    // form is being built. Codes and contracts have no items until the form manager delivers them.
    return [
      new TextFormControlViewModel('NonresidentName', '', { label: 'Получатель', hint: 'Латинскими буквами', maxLength: 140, ...latin }),
      new SelectFormControlViewModel('CountryCode', null, this.countries, { label: 'Страна', required: true, showSearch: true }),
      new TextFormControlViewModel('City', '', { label: 'Город', maxLength: 35, ...latin }),
      new TextFormControlViewModel('Street', '', { label: 'Улица', maxLength: 50, ...latin }),
      new TextFormControlViewModel('House', '', { label: 'Дом', maxLength: 15, ...latin, required: false }),
      new SelectFormControlViewModel('OperCode', null, [], {
        label: 'Код валютной операции',
        required: true,
        showSearch: true,
        showDescription: true,
      }),
      new SelectFormControlViewModel('Unk', null, [], { label: 'Уникальный номер контракта', isAllowClear: true, showDescription: true }),
      new TextFormControlViewModel('GroundNumber', '', { label: 'Номер документа-основания', maxLength: 50 }),
      new DateFormControlViewModel('GroundDate', null, { label: 'Дата документа', maxDate: getBankNow }),
      new TextFormControlViewModel('CreditCorrAccNumberIntermediary', '', { label: 'Счёт в банке-посреднике', maxLength: 34 }),
      new AutocompleteInputFormControlViewModel('IntermediaryBankSwift', '', [], {
        label: 'SWIFT-код банка-посредника',
        required: true,
        ...swiftSearch,
      }),
    ];
  }

  /**
   * Creates a control that is read-only and empty until the first list arrives. The subscription
   * lives until `takeUntil$` fires, so later lists reach the same control.
   */
  private _createAccount(name: AccountField, label: string, accounts$: Subject<Accounts>): FormControlViewModel {
    const control = new SelectProductFormControlViewModel(name, null, [], { label, required: true, readonly: true });
    accounts$.pipe(takeUntil(this.takeUntil$)).subscribe((accounts) => {
      // Unlocking is done without an event, so that it isn't taken for a change made by the user.
      control.setReadonly(false, { emitEvent: false });
      control.setItems(accounts);
      // The items are set before the value, so the chosen account is already among them. Each new
      // list selects its first account, even if the user had picked another that is still offered:
      // after choosing B from [A, B], the list [A, B, C] brings back A. An empty list clears the
      // value, so an account that is no longer offered doesn't stay in the order.
      if (accounts.length) control.setValue(accounts[0]);
      else control.setValue(null, false, false);
    });
    return control;
  }
}
