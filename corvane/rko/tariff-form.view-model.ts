import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { PackageActions, ServicePackageRequestDto } from './claims/service-package-request.dto';
import { PackageOption, RkoOptionsTypes } from './package-option';
import { RkoPackageAccountModel } from './rko-package-account.model';
import { RkoTariffModel } from './rko-tariff.model';

const { OPTION_KASS, OPTION_PFL, OPTION_PLAT } = RkoOptionsTypes;
const toggles = ['dravmel', 'pflToggle', 'kassToggle'] as const;

type TariffField = 'selectedAccount' | 'agreement' | (typeof toggles)[number];

/** The request for a package: an account, a period, the options and their price. */
export class TariffFormViewModel extends FormBaseViewModel<ServicePackageRequestDto, TariffField> {
  tariffVariants: RkoTariffModel[] = [];
  selectedVariant = 0;
  /** The options of the chosen variant; undefined until the bank has answered. */
  tariffOptions?: PackageOption[];
  /** The sizes of the "Дравмель" option, of which the user takes one. */
  selectedVariantOptions: PackageOption[] = [];
  selectedOption = 0;
  optionPFL: PackageOption | null = null;
  optionKASS: PackageOption | null = null;
  /** Names the request until the bank gives it an id. */
  clientUuid = guid();

  constructor() {
    super(() => ({}) as ServicePackageRequestDto);
    this.initialize();
  }

  /** The price of the chosen variant with its chosen options. */
  get totalPrice(): number {
    return this.variant?.getPrice(this.chosenOptions) ?? 0;
  }

  /** The account has too little money: the bank would only refuse the request after it has been signed. */
  get isTooDear(): boolean {
    const account = this.getFormValue('selectedAccount');
    return !!account && this.totalPrice > (account.Available ?? parseNumber(account.Balance));
  }

  get variant(): RkoTariffModel | undefined {
    return this.tariffVariants[this.selectedVariant];
  }

  /** Whether the account has this variant already. Then only further options can be ordered. */
  isPresent(record?: RkoPackageAccountModel, variant = this.variant): boolean {
    return !!record?.PackageId && String(variant?.ServicePackageId) === record.PackageId;
  }

  /** In the order that a request needs. */
  get chosenOptions(): PackageOption[] {
    const offers: [TariffField, PackageOption | null | undefined][] = [
      ['dravmel', this.dravmelOption],
      ['pflToggle', this.optionPFL],
      ['kassToggle', this.optionKASS],
    ];
    return offers.flatMap(([toggle, option]) => (option && this.getFormValue(toggle) ? option : []));
  }

  get dravmelOption(): PackageOption | undefined {
    return this.selectedVariantOptions[this.selectedOption];
  }

  get accountId(): string | undefined {
    return this.getFormValue('selectedAccount')?.Id;
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SelectProductFormControlViewModel('selectedAccount', null, [], { required: true, label: 'Счёт' }),
      ...toggles.map((name) => new SwitchToggleFormControlViewModel(name, false)),
      new CheckboxFormControlViewModel('agreement', false, { required: true, label: 'Согласен с действующими Тарифами Банка' }),
    ];
  }

  setAccounts(accounts: AccountModel[], selectedId?: string | number): void {
    const control = this.ControlsMap.selectedAccount as SelectProductFormControlViewModel;
    control.ListItems = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    const selected = control.ListItems.find(({ Id }) => String(Id) === String(selectedId)) ?? control.ListItems[0];
    control.setValue(selected ?? null, true, false);
  }

  /** Clears the options, as each variant has its own with other prices. */
  selectPeriod(index: number): void {
    this.selectedVariant = index;
    this.tariffOptions = undefined;
    this.selectedVariantOptions = [];
    this.selectedOption = 0;
    this.optionPFL = this.optionKASS = null;
    for (const toggle of toggles) this.setFormValue(toggle, false, true, false);
  }

  setVariantOptions(options: PackageOption[]): void {
    this.tariffOptions = options;
    this.optionPFL = options.find(({ optionCode }) => optionCode === OPTION_PFL) ?? null;
    this.optionKASS = options.find(({ optionCode }) => optionCode === OPTION_KASS) ?? null;
    this.selectedVariantOptions = options.filter(({ optionCode }) => optionCode.includes(OPTION_PLAT));
  }

  selectOption(index: number): void {
    this.selectedOption = index;
  }

  /** `record` is the package record of the chosen account. */
  getRequestData(record?: RkoPackageAccountModel): ServicePackageRequestDto {
    const isChange = Boolean(record?.PackageId);
    return {
      docModule: DocumentModules.rozuvoz,
      docType: DocumentTypes.service_package_request,
      accId: this.accountId ?? '',
      actionChoice: isChange ? PackageActions.change : PackageActions.connect,
      options: this.chosenOptions.map(({ id }) => ({ serviceOptionIdNew: id, serviceOptionIdOld: null })),
      servicePackageIdNew: this.variant?.ServicePackageId,
      ...(isChange ? { servicePackageIdOld: record?.Id } : {}),
    };
  }
}
