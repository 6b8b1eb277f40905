import { Subject } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import type { PickableProduct } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** A file that the user has picked; the form says which ones could not be sent. Some documents name the kind of each. */
export type PickedFile = File & { Error?: string; KindCode?: string };

/** A group of fields of a document that the server builds from a template of its own. */
export interface FieldGroup {
  Name: string;
  Index: number;
  Fields: { Name: string; Value: unknown }[];
}

const signAndSendActions: string[] = [DocumentActions.save_and_sign, DocumentActions.sign_and_send, DocumentActions.save_template_and_sign];

/** The form of a document: its fields, its buttons, its files, and which document on the server it stands for. */
export class DocumentCreateFormViewModel<
  TModel extends DocumentBaseModel = DocumentBaseModel,
  TName extends string = string,
> extends FormBaseViewModel<TModel, TName> {
  /** Set once the document has been saved. */
  Id?: DocumentId;
  /** The form changes the document that it shows. */
  isEditMode = false;
  /** The user has accepted what the server warns of. */
  IgnoreWarnings = false;
  /** Names the document before the server does, so that a save whose answer was lost can be repeated. */
  ClientUuid = guid();
  /** The action being applied has made the document: who gives up wants it gone. */
  IsCreatedHere = false;
  /** Of the document being edited; a new one is dated when it is saved. */
  DocDate?: Date;
  ParentId?: DocumentId;
  OriginTemplateId?: DocumentId;
  phoneMask = '';
  /** The signing screen shows what is being signed. */
  /** Of a form in several steps: the one that its user is at. */
  currentStep = 1;
  NeedRefreshButtons = false;

  /** The buttons shown, and all that the form can show. */
  ButtonModels: ButtonViewModel[] = [];
  NeedButtons: ButtonViewModel[] = [];

  /** The form shows the document's files: they are read when it is edited. */
  HasAttachments = false;
  Files?: PickedFile[];
  Attachments?: AttachmentModel[];
  readonly OnDeleteAttach = new Subject<AttachmentModel>();
  IsDeveloperPayment = false;
  AttachGroupCode?: string;
  AttachFieldName?: string;
  FieldGroups: FieldGroup[] = [];

  constructor(
    public DocType: DocumentTypes,
    public DocModule: DocumentModules,
    modelFactory?: () => TModel,
  ) {
    super(modelFactory ?? (() => new DocumentBaseModel(DocModule, DocType) as TModel));
  }

  override getControls(): FormControlViewModel[] {
    return [];
  }

  setButtonModel(actions: string[]): void {
    this.ButtonModels = this.NeedButtons.filter(({ Action }) => actions.includes(Action)).sort((one, other) => one.Order - other.Order);
  }

  /** The buttons for who may sign but not send. */
  removeSignAndSendActions(actions: string[]): string[] {
    return actions.filter((action) => !signAndSendActions.includes(action));
  }

  /** `editMode` changes the document, otherwise the form starts a new one like it; `noValidation` shows no errors yet. */
  override fromModel(document?: TModel, editMode = false, _noValidation = false): void {
    if (!document) return;
    this.ParentId = document.ParentId;
    this.DocDate = editMode ? document.DocDate : undefined;
  }

  override toModel(...params: FormValue[]): TModel {
    const model = super.toModel(...params);
    model.Id = this.Id;
    model.ParentId ??= this.ParentId;
    model.IgnoreWarnings = this.IgnoreWarnings;
    return model;
  }

  toIdentity(id = this.Id): DocumentIdentity {
    return new DocumentIdentity(this.DocModule, this.DocType, id, [], undefined, this.isEditMode);
  }

  setAttachments(attachments?: AttachmentModel[]): void {
    this.Attachments = attachments;
  }

  /** In bytes: what the bank holds already, with what has been picked. */
  protected _getAttachedSize(...picked: (File[] | false | null | undefined)[]): number {
    const stored = this.Attachments?.map(({ FileSize }) => Number(FileSize) || 0) ?? [];
    return [...stored, ...picked.flatMap((files) => files || []).map(({ size }) => size)].reduce((sum, size) => sum + size, 0);
  }

  deleteAttach(attachment: AttachmentModel): void {
    this.OnDeleteAttach.next(attachment);
  }

  initPhoneMask(): void {
    this.phoneMask = AppOptions.Instance.PhoneMask;
  }

  /** The account that pays has been chosen: a form with an amount takes its limits. */
  setProductAmount(_product: FormValue): void {}

  checkIsForbiddenCurr(currency: string): boolean {
    return !!AppOptions.Instance.ForbiddenCurrenciesToOtherBankTransfer?.some((forbidden) => forbidden.currency === currency);
  }

  /** The form has waited: the accounts that it offers show what they hold now. */
  renewProducts(products: PickableProduct[]): void {
    for (const { Controls } of this.forms)
      for (const control of Controls) if (control instanceof SelectProductFormControlViewModel) control.renewProducts(products);
    const payer = this.getFormValue('AccId' as TName);
    if (payer) this.setProductAmount(payer);
  }

  removeControlError({ Control }: FormControlViewModel, key: string): void {
    const { [key]: _, ...errors } = Control.errors ?? {};
    Control.setErrors(Object.keys(errors).length ? errors : null);
  }
}
