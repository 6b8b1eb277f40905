/*
 * Drives a form in which the user picks one kind of change and fills in the fields it needs.
 * `initialize` stores the loaded data, from which `getControls` builds its lists, and then listens
 * to two controls. A choice in `Kind` goes to `_chooseKind`, which sets the visibility flags,
 * clears the dependent fields, renews the trade point's form and decides what is required. A
 * choice in `Merchants` refreshes the displayed details. `updateModel` finally gathers the
 * company's data and the values for the current `ChangeType` into `claim.Change`.
 */
import { takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { SbpClaimDto } from 'corvane/sbp-b2b/connect/sbp-claim.dto';
import { SbpPaymentTcpViewModel } from 'corvane/sbp-b2b/connect/sbp-payment-tcp.view-model';
import type { MccDictionaryDto, SbpMerchantDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { IChangeType } from './change-type.enum';
import { SpbPaymentConnectChangeModel } from './sbp-payment-connect-change.model';
import { writeInLatin } from './write-in-latin';

export type ChangeClaimField = 'Kind' | 'Merchants' | 'NameTSP' | 'AddressTsp' | 'CurrentAccId' | 'AccId';

export interface ChangeKind {
  Code: IChangeType;
  Name: string;
}

const { ADD_NEW_ACC, ADD_TSP, CHANGE_ACC, CHANGE_ACTIVITY, CHANGE_TSP_ADDRESS, CHANGE_TSP_NAME, DELETE_TSP } = IChangeType;
/** Changes of an existing trade point. */
const ofMerchant: (IChangeType | undefined)[] = [CHANGE_TSP_NAME, CHANGE_TSP_ADDRESS, CHANGE_ACTIVITY, DELETE_TSP];
/**
 * Both kinds take an account that isn't connected yet, so `initialize` drops them when there is
 * none. The element type admits `undefined` so that `includes` accepts a `ChangeType` that isn't
 * chosen.
 */
const ofAccount: (IChangeType | undefined)[] = [CHANGE_ACC, ADD_NEW_ACC];

/** The claim to change a company's faster payments or to disconnect them. */
export class SbpConnectClaimForChangeViewModel extends DocumentCreateFormViewModel<SpbPaymentConnectChangeModel, ChangeClaimField> {
  override ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1)];

  /**
   * Undefined until a kind is chosen, and again after the choice is cleared.
   */
  ChangeType?: IChangeType;
  /** The form of a new trade point, or of another activity for an existing one. */
  TspFormViewModel!: SbpPaymentTcpViewModel;
  /** The current data of the chosen trade point. */
  CurrentClaimInformation: { title: string; value: string }[] = [];
  /**
   * `_chooseKind` sets the three flags together. At most one of them is true, and
   * `CANCEL_SPB_SERVICE` leaves all three false.
   */
  ShowTspSelect = false;
  ShowAccountSelect = false;
  ShowNewTspForm = false;

  /**
   * These company details are copied in `initialize` and go into the claim whatever the kind of
   * change.
   */
  FullName = '';
  OGRN?: string;
  INN = '';
  LawAddress?: string;

  private _connectedAccs: AccountModel[] = [];
  private _newAccs: AccountModel[] = [];
  private _merchants: SbpMerchantDto[] = [];
  private _types: ChangeKind[] = [];
  private _activityData?: MccDictionaryDto;

  constructor() {
    super(DocumentTypes.service_sbp_b2b_request, DocumentModules.rozuvoz, () => new SpbPaymentConnectChangeModel());
  }

  get types(): ChangeKind[] {
    return this._types;
  }

  override initialize(
    accounts: { connectedAccs: AccountModel[]; newAccs: AccountModel[] },
    merchants: SbpMerchantDto[] = [],
    types: ChangeKind[] = [],
    organization?: OrganizationInfoModel,
    activityData?: MccDictionaryDto,
  ): void {
    // `getControls` builds its lists from these fields, so they are filled before
    // `super.initialize()`.
    this._connectedAccs = accounts.connectedAccs;
    this._newAccs = accounts.newAccs;
    this._merchants = merchants;
    this._activityData = activityData;
    // Without a free account the kinds '1' and '2' are taken out: eight kinds become six, and a
    // company without trade points, for which four are offered, keeps '6' and '8'.
    this._types = this._newAccs.length ? types : types.filter(({ Code }) => !ofAccount.includes(Code));
    Object.assign(this, {
      FullName: organization?.FullName,
      OGRN: organization?.OGRN,
      INN: organization?.INN,
      LawAddress: organization?.LawAddress,
    });
    super.initialize();
    // The subscriptions come after the base class has set up the controls they listen to, and
    // `takeUntil$` ends them.
    this.valueChanges('Kind')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((kind) => this._chooseKind(kind));
    this.valueChanges('Merchants')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._describeMerchant());
    // This first form exists before a kind is chosen, so `_describeChange` can read
    // `TspFormViewModel` at any time after this call.
    this._renewPointForm();
  }

  override getControls(): FormControlViewModel[] {
    const toItems = (accounts: AccountModel[]) => SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    // The address accompanies the name, and `showDescription` is on for this select, so points
    // with equal names can be told apart.
    const merchants = this._merchants.map(
      ({ addressTsp, merchantRef, nameTtTsp }) => new SelectItemModel(merchantRef, nameTtTsp, addressTsp),
    );
    const kinds = this._types.map(({ Code, Name }) => new SelectItemModel(Code, Name));
    // The fields exist from the start, whatever the kind. Only `Kind` is required at first;
    // `updateControlSettings` changes that for the others once a kind is chosen.
    return [
      new SelectFormControlViewModel('Kind', null, kinds, { required: true, label: 'Что изменить' }),
      new SelectFormControlViewModel('Merchants', null, merchants, { required: false, label: 'Торговая точка', showDescription: true }),
      new TextFormControlViewModel('NameTSP', '', { required: false, label: 'Новое название', maxLength: 100 }),
      new AutocompleteInputDaDataFormControlViewModel('AddressTsp', '', [], { required: false, label: 'Новый адрес', maxLength: 250 }),
      new SelectProductFormControlViewModel('CurrentAccId', null, toItems(this._connectedAccs), {
        required: false,
        label: 'Подключённый счёт',
        placeholder: 'Выберите счёт',
      }),
      new SelectProductFormControlViewModel('AccId', null, toItems(this._newAccs), {
        required: false,
        label: 'Новый счёт',
        placeholder: 'Выберите счёт',
      }),
    ];
  }

  /** Requires only the fields that this kind of change needs. */
  updateControlSettings(): void {
    const { ChangeType, ControlsMap } = this;
    // A text field that is needed must also hold more than spaces. For one that isn't, `null`
    // takes the place of the validator that an earlier kind may have set.
    const filled = (isNeeded: boolean) => ({ required: isNeeded, customValidators: isNeeded ? ValidationService.notOnlySpaces() : null });
    ControlsMap.NameTSP.replaceOptions(filled(ChangeType === CHANGE_TSP_NAME));
    ControlsMap.AddressTsp.replaceOptions(filled(ChangeType === CHANGE_TSP_ADDRESS));
    ControlsMap.Merchants.replaceOptions({
      required: ofMerchant.includes(ChangeType),
      placeholder: ChangeType === DELETE_TSP ? 'Выберите ТСП для отключения' : '',
    });
    // `ADD_NEW_ACC` needs just the new account, while `CHANGE_ACC` needs both the new one and the
    // connected one that it replaces.
    ControlsMap.AccId.replaceOptions({ required: ofAccount.includes(ChangeType) });
    ControlsMap.CurrentAccId.replaceOptions({ required: ChangeType === CHANGE_ACC });
  }

  /**
   * The spelling goes letter by letter and keeps capitals: 'Щит' becomes 'Shchit'.
   */
  getEnNameTSP(name: string): string {
    return writeInLatin(name);
  }

  /** The buttons are disabled until the claim is complete. */
  override setFormValid(valid: boolean): void {
    super.setFormValid(valid);
    for (const button of this.ButtonModels) button.Disabled = !valid;
  }

  override updateModel(claim: SpbPaymentConnectChangeModel): void {
    // The old `Change` is replaced as a whole, so nothing of an earlier kind stays in the claim.
    claim.Change = { changeTypeCode: this.ChangeType, fullname: this.FullName, inn: this.INN, ogrn: this.OGRN, ...this._describeChange() };
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    // The trade point's form has subscriptions of its own, so it is released together with this
    // one. Before `initialize` there is no such form, hence the `?.`.
    this.TspFormViewModel?.unsubscribeFromChanges();
  }

  private get _merchant(): SbpMerchantDto | undefined {
    // Gives `undefined` while no trade point is chosen, so callers fall back to `{}`.
    return this._merchants.find(({ merchantRef }) => merchantRef === this.getFormValue('Merchants'));
  }

  private _chooseKind(kind?: IChangeType | null): void {
    // A cleared select gives `null`, which is turned into `undefined` to fit the field's type.
    this.ChangeType = kind ?? undefined;
    this.ShowTspSelect = ofMerchant.includes(this.ChangeType);
    this.ShowAccountSelect = ofAccount.includes(this.ChangeType);
    this.ShowNewTspForm = this.ChangeType === ADD_TSP;
    // Values chosen for another kind of change are cleared.
    for (const name of ['Merchants', 'NameTSP', 'AddressTsp', 'CurrentAccId', 'AccId'] as const) this.ControlsMap[name].resetValue();
    // This has to follow the assignments above, because the renewal reads both `ChangeType` and
    // `ShowNewTspForm`.
    this._renewPointForm();
    this.updateControlSettings();
  }

  /** The trade point's form is part of the claim. For a new activity its name and contacts aren't needed. */
  private _renewPointForm(): void {
    // The old form is released before it is replaced, or its subscriptions could outlive it.
    this.TspFormViewModel?.unsubscribeFromChanges();
    this.TspFormViewModel = new SbpPaymentTcpViewModel();
    this.TspFormViewModel.initialize(this._activityData, this.ChangeType);
    const isActivity = this.ChangeType === CHANGE_ACTIVITY;
    // Angular leaves disabled controls out of validation, so these empty fields don't keep the
    // claim invalid. They can be disabled only after `initialize` has created them.
    if (isActivity) for (const { Control } of this._contacts) Control.disable();
    // Under the same name the new form takes the place of the former one, so the validity of the
    // whole claim depends on it. For other kinds it is removed, since its unfilled fields would
    // otherwise count too.
    if (isActivity || this.ShowNewTspForm) this.Form.setControl('TradePoint', this.TspFormViewModel.Form);
    else this.Form.removeControl('TradePoint');
  }

  private get _contacts(): FormControlViewModel[] {
    // The fields are chosen by exclusion, so one that is added to the trade point's form later is
    // also disabled for a new activity unless its name is listed here.
    return this.TspFormViewModel.Controls.filter(({ Name }) => Name !== 'ActivitySphere' && Name !== 'ActivityType');
  }

  private _describeMerchant(): void {
    // With no point chosen the four values are `undefined`. `flatMap` drops the rows without a
    // value, so the list becomes empty; a point with just a name and an address gives two rows.
    const { activitySphere, activityType, addressTsp, nameTtTsp } = this._merchant ?? {};
    const rows: [string, string | undefined][] = [
      ['Название', nameTtTsp],
      ['Адрес', addressTsp],
      ['Сфера деятельности', activitySphere],
      ['Код MCC', activityType],
    ];
    this.CurrentClaimInformation = rows.flatMap(([title, value]) => (value ? [{ title, value }] : []));
  }

  private _describeChange(): SbpClaimDto {
    // The current values of the chosen point go along with the new ones, and `describeChange`
    // later shows them as the old values.
    const { merchantRef, nameTtTsp, addressTsp, activityType } = this._merchant ?? {};
    const merchant = { merchantRef, nameTtTsp, addressTsp, activityType };
    // A claim to change names its accounts by number alone, without their ids.
    const account = { accountNew: this.getFormValue('AccId')?.Number };
    const address = this.getFormValue('AddressTsp');
    // The form exists for each kind, but only `CHANGE_ACTIVITY` and `ADD_TSP` use its values.
    const point = this.TspFormViewModel.toModel();
    switch (this.ChangeType) {
      case CHANGE_ACC:
        return { ...account, account: this.getFormValue('CurrentAccId')?.Number };
      case ADD_NEW_ACC:
        return account;
      case CHANGE_TSP_NAME:
        return {
          ...merchant,
          nameTtTspNew: this.getFormValue('NameTSP'),
          nameEnTtTspNew: this.getEnNameTSP(this.getFormValue('NameTSP') ?? ''),
        };
      case CHANGE_TSP_ADDRESS:
        // The field may hold an object with the address in `Value` or the plain text itself, and
        // this expression accepts either.
        return { ...merchant, addressTspNew: address?.Value ?? address };
      case CHANGE_ACTIVITY:
        return { ...merchant, activitySphereNew: point.ActivitySphere, activityTypeNew: point.ActivityType };
      case ADD_TSP:
        // A single new point is still wrapped in an array, so `tspList` has one element.
        return { tspList: [point.toDto()] };
      case DELETE_TSP:
        return merchant;
      // `CANCEL_SPB_SERVICE` ends here: it needs no details beyond the code and the company's data
      // that `updateModel` adds.
      default:
        return {};
    }
  }
}
