import { Subject } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** A file that the user has picked; the form says which ones could not be sent. */
export type PickedFile = File & { Error?: string };

/** A group of fields of a document that the server builds from a template of its own. */
export interface FieldGroup {
  Name: string;
  Index: number;
  Fields: { Name: string; Value: unknown }[];
}

/** The form of a document: its fields, its buttons, its files, and which document on the server it stands for. */
export class DocumentCreateFormViewModel<TModel extends DocumentBaseModel = DocumentBaseModel> extends FormBaseViewModel<TModel> {
  /** Set once the document has been saved. */
  Id?: DocumentId;
  /** The form changes the document that it shows. */
  isEditMode = false;
  /** The user has accepted what the server warns of. */
  IgnoreWarnings = false;
  /** Names the document before the server does, so that a save whose answer was lost can be repeated. */
  ClientUuid = guid();
  /** This form's own save has made the document. */
  IsCreatedHere = false;
  OriginTemplateId?: DocumentId;
  NeedRefreshButtons = false;

  /** The buttons shown, and all that the form can show. */
  ButtonModels: ButtonViewModel[] = [];
  NeedButtons: ButtonViewModel[] = [];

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

  override toModel(...params: FormValue[]): TModel {
    const model = super.toModel(...params);
    model.Id = this.Id;
    return model;
  }

  toIdentity(id = this.Id): DocumentIdentity {
    return new DocumentIdentity(this.DocModule, this.DocType, id, [], undefined, this.isEditMode);
  }

  setAttachments(attachments: AttachmentModel[]): void {
    this.Attachments = attachments;
  }

  deleteAttach(attachment: AttachmentModel): void {
    this.OnDeleteAttach.next(attachment);
  }
}
