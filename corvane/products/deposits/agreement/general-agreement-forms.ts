import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DepositsGeneralAgreementOrderModel } from './deposits-general-agreement-order.model';
import { RiskDeclarationOrderModel } from './risk-declaration-order.model';

/** The form to request a general agreement. It has no fields. */
export class DepositsGeneralAgreementFormViewModel extends DocumentCreateFormViewModel<DepositsGeneralAgreementOrderModel> {
  AppType?: string;

  constructor() {
    super(DocumentTypes.gen_agreements_dep_request, DocumentModules.rozuvoz, () => new DepositsGeneralAgreementOrderModel());
  }

  override initialize(params: { appType?: string } = {}): void {
    super.initialize(params);
    this.AppType = params.appType;
  }

  override updateModel(model: DepositsGeneralAgreementOrderModel): void {
    model.AppType = this.AppType;
  }
}

/** The form of the risk declaration. Set `ParentId` to the document that requires it. */
export class RiskDeclarationFormViewModel extends DocumentCreateFormViewModel<RiskDeclarationOrderModel> {
  constructor() {
    super(DocumentTypes.risk_decl, DocumentModules.rozuvoz, () => new RiskDeclarationOrderModel());
  }

  override updateModel(model: RiskDeclarationOrderModel): void {
    model.ParentId = this.ParentId;
  }
}

/** The risk declaration for a request. The request only has an id after it has been saved. */
export class RiskDeclarationOfRequest extends RiskDeclarationFormViewModel {
  constructor(private readonly _request: DepositsGeneralAgreementFormViewModel) {
    super();
  }

  override updateModel(model: RiskDeclarationOrderModel): void {
    this.ParentId = this._request.Id;
    super.updateModel(model);
  }
}
