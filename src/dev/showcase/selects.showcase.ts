/*
 * Shows selects, product pickers, office fields and autocomplete inputs in their various states.
 * Module constants hold the raw accounts, banks, branches and countries; small factories turn them
 * into view models when the component is created, and the template binds one control to each
 * model. Only the server field has logic of its own: the constructor listens to its queries,
 * imitates a delayed bank search and writes the results back. That subscription lives as long as
 * the component.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { FormControl } from '@angular/forms';
import { delay, of, Subscription, switchMap, tap, throwError } from 'rxjs';

import { CustomSelectAccountComponent } from 'corvane/form-controls/components/product-picker/custom-select-account.component';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import { SelectInMapFormControlComponent } from 'corvane/form-controls/components/product-picker/select-in-map-form-control.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SelectButtonFormControlComponent } from 'corvane/form-controls/components/select/select-button-form-control.component';
import { SelectInputMobileComponent } from 'corvane/form-controls/components/select/select-input-mobile.component';
import { AccountNumberAutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/account-number-autocomplete-input-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { OfficeFormControlViewModel, PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import {
  PickableProduct,
  SelectProductFormControlItemViewModel as ProductItem,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { DevStateComponent } from '../dev-state.component';

/**
 * The entries vary in their optional fields so that the pickers meet each case: some have no
 * Alias, one is in dollars, and the last has a Description but no PlanBalance.
 */
const accounts: PickableProduct[] = [
  {
    Id: 1,
    Alias: 'Основной',
    Title: 'Расчётный счёт',
    Number: '40702810500000004455',
    Currency: 'RUB',
    Balance: 1250300.5,
    PlanBalance: 1200300.5,
  },
  { Id: 2, Title: 'Расчётный счёт', Number: '40702810800000001207', Currency: 'RUB', Balance: 84200, PlanBalance: 84200 },
  { Id: 3, Alias: 'Валютный', Title: 'Валютный счёт', Number: '40702840100000000931', Currency: 'USD', Balance: 5000, PlanBalance: 5000 },
  {
    Id: 4,
    Title: 'Номинальный счёт',
    Number: '40823810100000000017',
    Currency: 'RUB',
    Balance: 310000,
    Description: 'Только для сделок клиентов',
  },
];

/**
 * The bank code stands both in the value and at the start of the description. The server search
 * looks in Description only, so a bank without its code there could not be found by number.
 */
const banks = [
  new SelectItemModel('044525225', 'ПАО Сбербанк', '044525225, Москва'),
  new SelectItemModel('044525187', 'Банк ВТБ', '044525187, Москва'),
  new SelectItemModel('044525593', 'АО Альфа-Банк', '044525593, Москва'),
  new SelectItemModel('046577674', 'Уральский банк', '046577674, Екатеринбург'),
];

/**
 * AbsCode is a number here, while createOffice receives its department code as a string. The
 * second branch has the same digits as the '77' passed in by the component.
 */
const branches: PickableOffice[] = [
  { AbsCode: 11, Objname: 'Отделение «Центральное»', Addr: 'Москва, ул. Лесная, 5', Worktime: 'пн-пт: 09.00-18.00' },
  { AbsCode: 77, Objname: 'Отделение «Северное»', Addr: 'Москва, Дмитровское ш., 13', Worktime: 'ежедневно: 10.00-20.00' },
];

/**
 * Builds an office field that follows a payer account. The argument is the account's department
 * code and also decides how loading ends: 'none' makes it fail, and other values yield both
 * branches. Since map calls this function directly, a second parameter added here would receive
 * the array index.
 */
function createOffice(OperDepCode: string): OfficeFormControlViewModel {
  const office = new OfficeFormControlViewModel('Office', null, { label: 'Отделение', placeholder: 'Выберите отделение', required: true });
  // The cast is needed because only three fields are filled in. The list has one entry, so
  // destructuring takes the single prepared item.
  const [account] = ProductItem.prepareBaseData([{ Id: 1, OfficeCode: '099', OperDepCode } as PickableProduct]);
  // The same item is both the selected value and the only option, so the office field has an
  // account to follow from the start.
  const payer = new SelectProductFormControlViewModel('Account', account, [account]);
  // The loader is passed as a function, so followAccount decides when to call it. The error is
  // created inside throwError's factory and reaches the subscriber through the stream instead of
  // being thrown here.
  office.followAccount(payer, () => (OperDepCode === 'none' ? throwError(() => new Error()) : of(branches))).subscribe();
  return office;
}

/**
 * Turns two-letter region codes into Russian country names, using the data built into the browser.
 */
const regions = new Intl.DisplayNames('ru', { type: 'region' });
/**
 * Must stay a list of well-formed codes separated by single spaces: a doubled space would give an
 * empty entry, and Intl.DisplayNames throws a RangeError for a malformed code.
 */
const codes = 'RU BY KZ AM KG UZ TJ TM AZ GE MD CN HK IN TR AE SA QA IL IR EG ZA DZ MA VN TH ID MY SG KR JP MN'.split(' ');

/**
 * Value and caption are both the name, which suits a field where the typed text itself is the
 * value. The fallback to the code is there because `of` is typed as possibly undefined.
 */
const createNames = () => codes.map((code) => new SelectItemModel(regions.of(code), regions.of(code) ?? code));
/**
 * Here the value is the code and only the caption is the name, so the readonly field can preselect
 * its country with 'RU'.
 */
const createCountries = () => codes.map((code) => new SelectItemModel(code, regions.of(code) ?? code));
const createBanks = () => SelectItemModel.prepareData(banks);

/**
 * Creates the models for one component instance. Lists that need adjusting are changed first and
 * then handed to their models, so each model receives its options in their final state.
 */
function createModels() {
  const urgency = [new SelectItemModel('5', 'Обычный'), new SelectItemModel('3', 'Срочный'), new SelectItemModel('1', 'БЭСП')];
  // Disables the third option, whose value is '1'. The field starts on '5', so the disabled option
  // is not the selected one.
  urgency[2].IsDisabled = true;
  const letters = createBanks();
  // Groups go by position: indexes 0 and 1 form the first group and the rest the second. With four
  // banks that makes two and two, and reordering the bank list moves banks between groups.
  letters.forEach((item, index) => (item.GroupName = index < 2 ? 'Государственные' : 'Частные'));
  // The account, hidden and statement fields are all built from this one array, so its items
  // should not be adjusted for just one of them.
  const items = ProductItem.prepareBaseData(accounts);
  const wrong = new SelectFormControlViewModel('Wrong', null, createBanks(), { label: 'Обязательный выбор', required: true });
  // A required field that holds null is invalid from the start, but forms commonly hold back the
  // error until the field has been touched. Marking it here stands in for a user who opened and
  // left it.
  wrong.markAsTouched();

  // The template refers to these keys, so a renamed key must be renamed there too. Preset values
  // must match an option's value: '044525187' picks the second bank, 1 the account with that Id.
  // The server field starts with no items and its default search off, because the constructor
  // supplies its results. Number is optional on an account, so the account number options fall
  // back to an empty caption.
  return {
    bank: new SelectFormControlViewModel('Bank', '044525187', createBanks(), {
      label: 'Банк',
      showDescription: true,
      isAllowClear: true,
      placeholder: 'Выберите банк',
    }),
    country: new SelectFormControlViewModel('Country', null, createCountries(), { label: 'Страна', placeholder: 'Выберите страну' }),
    floating: new SelectFormControlViewModel('Floating', null, createBanks(), { label: 'Плавающая подпись', floatLabelMode: true }),
    wrong,
    readonly: new SelectFormControlViewModel('Readonly', 'RU', createCountries(), { label: 'Только чтение', readonly: true }),
    empty: new SelectFormControlViewModel('Empty', null, [], { label: 'Без значений', placeholder: 'Выберите' }),
    urgency: new SelectFormControlViewModel('Urgency', '5', urgency, { label: 'Режим исполнения' }),
    account: new SelectProductFormControlViewModel('Account', 1, items, { label: 'Счёт списания', isAllowClear: true }),
    hidden: new SelectProductFormControlViewModel('Hidden', 1, items, { label: 'Счёт без названия' }),
    statement: new MultiselectProductFormControlViewModel('Statement', null, items, {
      label: 'Счета',
      hint: 'Выписка придёт по каждому счёту отдельно',
      placeholder: 'Выбраны все счета',
      textChooseAllOptions: 'Все счета',
      textNothingValueChoose: 'Выберите счёт',
      allowToSelectAllNominalAccounts: true,
      showCountForAllItemSelected: true,
    }),
    office: new FormControlViewModel('Office', FormControlTypes.Text, null, { label: 'Офис', hint: 'Здесь сотрудники получат карты' }),
    search: new AutocompleteInputFormControlViewModel('Search', '044525187', createBanks(), {
      label: 'Поиск в списке',
      showTextInsteadRawValue: true,
      resultValue: 'object',
      highlightSearch: true,
      placeholder: 'Название или БИК',
    }),
    free: new AutocompleteInputFormControlViewModel('Free', '', createNames(), {
      label: 'Любой текст с подсказками',
      allowInput: true,
      required: true,
    }),
    grouped: new AutocompleteInputFormControlViewModel('Grouped', '', letters, {
      label: 'Группы',
      showTextInsteadRawValue: true,
      enableGroupingOptions: true,
      enableFiltering: true,
      updateQueryOnInputEvent: true,
    }),
    long: new AutocompleteInputFormControlViewModel('Long', 'Общество с ограниченной ответственностью «Ромашка и партнёры»', [], {
      label: 'Длинный текст',
      allowInput: true,
    }),
    accountNumber: new AccountNumberAutocompleteInputFormControlViewModel(
      'AccountNumber',
      '',
      accounts.map(({ Number, Title }) => new SelectItemModel(Number, Number ?? '', Title)),
      { label: 'Номер счёта', allowInput: true, inputMode: 'numeric' },
    ),
    server: new AutocompleteInputFormControlViewModel('Server', '', [], {
      label: 'SWIFT-код банка',
      offDefaultSearch: true,
      showSignList: true,
      signListMessage: 'Введите минимум 3 символа для поиска',
    }),
  };
}

/**
 * The offices are tracked by object identity, which is stable because the array is built once. No
 * map opens here: the openMap handler writes an office name straight into the model, as if one had
 * been picked.
 */
@Component({
  selector: 'selects-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectAccountComponent,
    CustomSelectFormControlComponent,
    DevStateComponent,
    KwFormGroupMobileComponent,
    MultiselectProductFormControlComponent,
    OfficeFormControlComponent,
    SelectButtonFormControlComponent,
    SelectInMapFormControlComponent,
    SelectInputMobileComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
  ],
  template: `
    <dev-state name="Списки">
      <kw-form-group isFirst>
        <select-control [model]="models.bank" />
        <select-control [model]="models.country" />
        <select-control [model]="models.floating" />
        <select-control [model]="models.wrong" />
        <select-control [model]="models.readonly" />
        <select-control [model]="models.empty" />
        <select-button-control [model]="models.urgency" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Продукты">
      <kw-form-group isFirst>
        <select-product-control [model]="models.account" />
        <select-product-control hideAlias [model]="models.hidden" />
        <multiselect-product-control allSelectedName="Все счета" [model]="models.statement" />
        <app-custom-select-account label="Счёт для комиссии" [accounts]="accounts" [control]="control" />
        <select-in-map-control [model]="models.office" (openMap)="models.office.setValue('Офис на Тверской')" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Офис счёта: на выбор, единственный, не загрузились">
      <kw-form-group isFirst>
        @for (office of offices; track office) {
          <office-control [model]="office" />
        }
      </kw-form-group>
    </dev-state>
    <dev-state name="Подсказки">
      <kw-form-group isFirst>
        <string-autocomplete-input-control [model]="models.search" />
        <string-autocomplete-input-control [model]="models.free" />
        <string-autocomplete-input-control [model]="models.grouped" />
        <string-autocomplete-input-control [model]="models.long" />
        <string-autocomplete-input-control [model]="models.accountNumber" />
        <string-autocomplete-input-control [model]="models.server" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Простой список"><select-input [options]="['Сегодня', 'Завтра', 'Выбрать дату']" [selectedIndex]="0" /></dev-state>
  `,
})
export class SelectsShowcaseComponent implements OnDestroy {
  /**
   * Repeats the module constant as a member, since a template can read only members of its
   * component.
   */
  protected readonly accounts = accounts;
  protected readonly control = new FormControl(null);
  /**
   * Initialised before the constructor body runs, which takes the server model from it.
   */
  protected readonly models = createModels();
  /**
   * One field for each state in the frame's caption, in the same order: a choice, a single office
   * and a failed load.
   */
  protected readonly offices = ['', '77', 'none'].map(createOffice);
  private readonly _search: Subscription;

  /** Searches for the items like a form that asks the bank. */
  constructor() {
    const { server } = this.models;
    // Queries shorter than three characters find nothing. Longer ones match any part of
    // Description, with case taken into account: '04' gives an empty list, '044' the three Moscow
    // banks and '046' only the last one. An item without a description yields undefined and is
    // left out.
    const find = (query: string) => (query.length < 3 ? [] : createBanks().filter(({ Description }) => Description?.includes(query)));
    // Loading turns on at the same three characters that find requires, the number also named in
    // signListMessage, so the three must change together. The result is computed at once and held
    // back for 800 ms. A newer query makes switchMap drop the waiting one: '044' followed after
    // 300 ms by '0445' delivers a single answer, at 1,100 ms. A short query also passes through,
    // which cancels a pending search and empties the list.
    this._search = server.onChageQuery
      .pipe(
        tap((query) => (server.Loading = query.length > 2)),
        switchMap((query) => of(find(query)).pipe(delay(800))),
      )
      .subscribe((items) => {
        // Reached only for the latest query, so an outdated answer can neither switch the
        // indicator off early nor overwrite newer items.
        server.Loading = false;
        server.setItems(items);
      });
  }

  ngOnDestroy(): void {
    // Also cancels an answer still waiting in the delay, so the model is not written to after the
    // component is gone.
    this._search.unsubscribe();
  }
}
