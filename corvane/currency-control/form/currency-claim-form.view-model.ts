import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel, PickedFile } from 'corvane/document/form/document-create-form.view-model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** Base for the claims to currency control: they can be sent or saved for later, and have files attached. */
export abstract class CurrencyClaimFormViewModel<
  TModel extends DocumentBaseModel,
  TName extends string,
> extends DocumentCreateFormViewModel<TModel, TName | 'Files'> {
  override HasAttachments = true;

  constructor(type: DocumentTypes, modelFactory: () => TModel, sendTitle = 'Отправить заявку') {
    super(type, DocumentModules.rozuvoz_curr, modelFactory);
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, sendTitle, 10),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить без подписания', 9, 'btn-border'),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  /** Files that couldn't be sent stay in the field. */
  onAttachmentError(files: PickedFile[]): void {
    this.getControl<FileUploaderControlViewModel>('Files')?.setFiles(files);
  }

  override updateModel(model: TModel): void {
    this.Files = model.Files = this.getFormValue('Files');
  }

  protected _createFilesControl(limits: AttachmentLimits = {}, required = false): FileUploaderControlViewModel {
    const attachedSize = () => this._getAttachedSize(this.getFormValue('Files'));
    return new FileUploaderControlViewModel('Files', { label: 'Приложите файлы', isMultiple: true, required, ...limits, attachedSize });
  }

  /** A hidden field isn't validated. It keeps its value, in case it is shown again. */
  protected _show(isShown: boolean, ...names: (TName | 'Files')[]): void {
    for (const name of names) this.getControl(name)?.setDisabled(!isShown, { emitEvent: false });
  }
}
