/*
 * Drives a form that connects accounts and, if the company receives payments, describes its trade
 * points. `initialize` keeps the loaded data, sets up the controls and adds a first trade point;
 * from then on the `IncomingPayments` switch adds a point or clears the list. `_points` holds the
 * forms of the trade points, and each new one takes its activities from `_data`. `updateModel`
 * finally copies the company's data, the chosen accounts and the points into the claim.
 */
import { takeUntil } from 'rxjs';

import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { MccDictionaryDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { SbpConnectModel } from './sbp-connect.model';
import { SbpPaymentTcpViewModel } from './sbp-payment-tcp.view-model';

export interface SbpConnectFormData {
  accounts: AccountModel[];
  organization: OrganizationInfoModel;
  activityData: MccDictionaryDto;
  /** The bank lets companies receive faster payments, but not send them. */
  isOnlyIncoming: boolean;
}

/** The claim to connect a company's accounts and its trade points to faster payments. */
export class SbpConnectFormViewModel extends DocumentCreateFormViewModel<SbpConnectModel, 'Accounts' | 'IncomingPayments'> {
  override ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1)];

  private _data!: SbpConnectFormData;
  /**
   * The function reads `_data` when a point is made, not when the field is set, so no point may be
   * added before `initialize` has stored the data.
   */
  private readonly _points = new LinesFormViewModel<SbpPaymentTcpViewModel>(this, 'TradePoints', () => {
    const point = new SbpPaymentTcpViewModel();
    point.initialize(this._data.activityData);
    return point;
  });

  constructor() {
    super(DocumentTypes.service_sbp_b2b_request, DocumentModules.rozuvoz, () => new SbpConnectModel());
  }

  /** Whether the connected accounts also receive payments. */
  get isIncomingPayment(): boolean {
    // A missing value counts as switched off.
    return Boolean(this.getFormValue('IncomingPayments'));
  }

  get SbpPaymentTspList(): SbpPaymentTcpViewModel[] {
    return this._points.Lines;
  }

  get chosenAccounts(): SelectProductFormControlItemViewModel[] {
    // An empty control may hold `null`, so callers get an empty list and can map over it directly.
    return this.getFormValue('Accounts') ?? [];
  }

  override initialize(data: SbpConnectFormData): void {
    // `getControls` reads `_data`, so it is stored before `super.initialize()`.
    this._data = data;
    super.initialize();
    // To receive payments a company needs a trade point, whose name the payers see.
    this.valueChanges('IncomingPayments')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isIncoming) => (isIncoming ? this.addTcpGroup() : this._points.clear()));
    // The switch starts in the on position and the subscription serves later changes, so the first
    // point is added here.
    this.addTcpGroup();
  }

  override getControls(): FormControlViewModel[] {
    // With `isOnlyIncoming` the switch is read-only in its initial position, `true`, so the user
    // can't turn incoming payments off.
    const { accounts, isOnlyIncoming } = this._data;
    // If there is exactly one account, it is chosen beforehand, as there is nothing to decide.
    // With two or more the choice starts empty.
    const items = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    return [
      new MultiselectProductFormControlViewModel('Accounts', items.length === 1 ? items : [], items, {
        required: true,
        label: 'Счета для подключения',
        placeholder: 'Выберите счета',
      }),
      new SwitchToggleFormControlViewModel('IncomingPayments', true, {
        label: 'Принимать переводы от компаний',
        readonly: isOnlyIncoming,
      }),
    ];
  }

  /** The buttons are disabled until the claim is complete. */
  override setFormValid(valid: boolean): void {
    super.setFormValid(valid);
    for (const button of this.ButtonModels) button.Disabled = !valid;
  }

  addTcpGroup(): void {
    this._points.add();
  }

  removeTcpForm(index: number): void {
    // The index is the position in `SbpPaymentTspList`.
    this._points.removeAt(index);
  }

  override updateModel(claim: SbpConnectModel): void {
    const { FullName, INN, KPP, OGRN } = this._data.organization;
    claim.fullname = FullName;
    claim.inn = INN;
    claim.kpp = KPP;
    claim.ogrn = OGRN;
    claim.incomingPayments = this.isIncomingPayment;
    // An account goes into the claim as both its id and its number, unlike in a claim to change,
    // which has just the number.
    claim.accounts = this.chosenAccounts.map(({ Id, Number }) => ({ accId: Id, accNumber: Number }));
    // Turning the switch off clears the points, so the list is then empty and the claim is left
    // with accounts alone.
    claim.tspList = this._points.toModels().map((point) => point.toDto());
  }
}
