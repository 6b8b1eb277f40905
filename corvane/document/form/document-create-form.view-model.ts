import { Subject } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { Masks } from 'corvane/core/utils/masks';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ActionRun } from './action-run';

/** A file that the user has chosen. `Error` is set when it couldn't be uploaded; some documents need the code of its kind. */
export type PickedFile = File & { Error?: string; KindCode?: string };

/** A group of fields in a document that the server builds from a template. */
export interface FieldGroup {
  Name: string;
  Index: number;
  Fields: { Name: string; Value: unknown }[];
}

const signAndSendActions: string[] = [DocumentActions.save_and_sign, DocumentActions.sign_and_send, DocumentActions.save_template_and_sign];

/** The form of a document, with its buttons, its files, and the id of the document on the server. */
export class DocumentCreateFormViewModel<
  TModel extends DocumentBaseModel = DocumentBaseModel,
  TName extends string = string,
> extends FormBaseViewModel<TModel, TName> {
  /** Set once the document has been saved. */
  Id?: DocumentId;
  /** The action that is running on this form, or the last one: what has become of the document. */
  run = new ActionRun();
  /** The form changes an existing document. */
  isEditMode = false;
  /** The field of the account that pays: the limits of the form follow its balance. */
  readonly PayerField: string = 'AccId';
  /** The user has accepted the server's warnings. */
  IgnoreWarnings = false;
  /** The client's own id of a new document, by which the server recognises a save that is repeated after a lost answer. */
  ClientUuid = guid();
  /** The document was created by the action that is running, so it is deleted when the user cancels. */
  IsCreatedHere = false;
  /** The date of the document that is edited; a new one gets its date when it is saved. */
  DocDate?: Date;
  ParentId?: DocumentId;
  OriginTemplateId?: DocumentId;
  phoneMask = '';
  /** The current step in forms with several steps. */
  currentStep = 1;
  NeedRefreshButtons = false;

  /** The visible buttons, and below them all that the form may show. */
  ButtonModels: ButtonViewModel[] = [];
  NeedButtons: ButtonViewModel[] = [];

  /** The form shows files, so those of an edited document are read. */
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

  /** Leaves the actions for a user who may sign, but not send. */
  removeSignAndSendActions(actions: string[]): string[] {
    return actions.filter((action) => !signAndSendActions.includes(action));
  }

  /** With `editMode` the form changes the document, otherwise it starts a new one like it. */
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

  /** The size in bytes of the stored files together with the chosen ones. */
  protected _getAttachedSize(...picked: (File[] | false | null | undefined)[]): number {
    const stored = this.Attachments?.map(({ FileSize }) => Number(FileSize) || 0) ?? [];
    return [...stored, ...picked.flatMap((files) => files || []).map(({ size }) => size)].reduce((sum, size) => sum + size, 0);
  }

  deleteAttach(attachment: AttachmentModel): void {
    this.OnDeleteAttach.next(attachment);
  }

  initPhoneMask(): void {
    this.phoneMask = AppOptions.Instance.PhoneMask || Masks.phone;
  }

  /** Called when the paying account was chosen; forms with an amount then set its limits. */
  setProductAmount(_product: FormValue): void {}

  checkIsForbiddenCurr(currency: string): boolean {
    return !!AppOptions.Instance.ForbiddenCurrenciesToOtherBankTransfer?.some((forbidden) => forbidden.currency === currency);
  }

  protected override followBalances(): void {
    const payer = this.getFormValue(this.PayerField as TName);
    if (payer) this.setProductAmount(payer);
  }

  removeControlError({ Control }: FormControlViewModel, key: string): void {
    const { [key]: _, ...errors } = Control.errors ?? {};
    Control.setErrors(Object.keys(errors).length ? errors : null);
  }
}
