/*
 * Builds the payee form for companies and sole proprietors from an INN, a KPP and, for documents,
 * a date. Whether the KPP is required depends on the INN, the payee's account and a module option.
 * `checkKpp` works this out anew when the INN or the account changes and after a model with an INN
 * is loaded.
 */
import { takeUntil } from 'rxjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentModuleOptions } from '../options/contragent-module.options';
import { ContragentRequisitesFormBaseViewModel } from './contragent-requisites-form-base.view-model';

/** A company or a sole proprietor. With `DocSettings` the form also has the date of the order. */
export class ContragentUlFormViewModel extends ContragentRequisitesFormBaseViewModel {
  constructor(docSettings?: DocSettings | null) {
    super(docSettings);
    this.initialize({ useControlCounter: true });
    this.valueChanges('Inn')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.checkKpp());
  }

  getControls(): FormControlViewModel[] {
    return [
      this.getInnControl({ required: true }),
      this.getKppControl({ required: ContragentModuleOptions.Instance.ContragentFormOptions.KppRequired }),
      ...(this.DocSettings ? [this.getDatePayControl()] : []),
    ];
  }

  override changesCorrAccNumber(accNumber?: string | null): void {
    // The base method stores the account first, as `checkKpp` reads it from there.
    super.changesCorrAccNumber(accNumber);
    this.checkKpp();
  }

  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false, customAgent?: unknown, stayReq = false): void {
    super.fromModel(model, noValidation, customAgent, stayReq);
    if (model?.Inn) this.checkKpp();
    this.setFormValue('DatePay', model?.DatePay ?? getBankNow, true, !noValidation);
  }

  override updateModel(model: ContragentRequisitesModel): void {
    super.updateModel(model);
    // Without a date control the model keeps the date it already has.
    if (this.getControl('DatePay')) model.DatePay = this.getFormValue('DatePay');
  }

  /** Sole proprietors have no KPP. */
  private checkKpp(): void {
    // Either sign is enough. The INN '771604512007' has 12 digits, so no KPP is required; a
    // ten-digit INN needs one if the option says so, unless the account starts with 40802.
    const isProprietor = this.getFormValue('Inn')?.length === 12 || this._accNumber.startsWith('40802');
    const required = !isProprietor && ContragentModuleOptions.Instance.ContragentFormOptions.KppRequired;
    const kpp = this.ControlsMap.Kpp;
    if (kpp.IsRequired !== required) kpp.replaceOptions({ required });
  }
}
