import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

/** The request for a general agreement. With it the company can open deposits without a separate contract for each. */
export class DepositsGeneralAgreementOrderModel extends DocumentBaseModel {
  AppType?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.gen_agreements_dep_request);
    this.Title = 'Заявка на генеральное соглашение о депозитах';
    this.offActions = [DocumentActions.copy, DocumentActions.update];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    this.AppType = (dto as { appType?: string }).appType;
  }

  override toDto(): object {
    return { ...super.toDto(), appType: this.AppType };
  }
}
