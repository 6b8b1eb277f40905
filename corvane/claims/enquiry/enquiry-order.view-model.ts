import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { EnquiryService } from './enquiry.service';
import { EnquiryFormData, EnquiryViewModel } from './enquiry.view-model';

/** Several enquiries that are signed and sent together. */
export class EnquiryOrderViewModel extends DocumentCreateFormViewModel<DocumentBaseModel, 'Enquiries'> {
  private _makeEnquiry!: (initialCode?: string) => EnquiryViewModel;
  private _initialCode?: string;
  private readonly _enquiries = new LinesFormViewModel(this, 'Enquiries', () => this._makeEnquiry(this._initialCode));

  constructor() {
    super(DocumentTypes.enquiry_request, DocumentModules.rozuvoz);
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  get EnquiryForms(): EnquiryViewModel[] {
    return this._enquiries.Lines;
  }

  /** The last enquiry can't be removed. */
  get EnquiryFormOptions(): { isForbiddenRemoving: boolean } {
    return { isForbiddenRemoving: this.EnquiryForms.length === 1 };
  }

  get FormsValid(): boolean {
    return this.EnquiryForms.every(({ IsValid }) => IsValid);
  }

  /** `initialCode` is the type of the first enquiry, if the user has chosen it on another page. */
  start(data: EnquiryFormData, service: EnquiryService, initialCode?: string): void {
    this._makeEnquiry = (code) => new EnquiryViewModel(data, service, code);
    this.initialize();
    this._initialCode = initialCode;
    this._enquiries.add();
    this._initialCode = undefined;
  }

  /** Closes the other enquiries, so that the new one is visible. */
  addEnquiry(): void {
    for (const enquiry of this.EnquiryForms) enquiry.Show = false;
    this._enquiries.add();
  }

  /** Opens the unfinished enquiries, so that their errors are seen. */
  override markAsTouched(): void {
    super.markAsTouched();
    for (const enquiry of this.EnquiryForms) enquiry.Show ||= enquiry.IsInvalid;
  }

  deleteEnquiry(index: number): void {
    if (!this.EnquiryFormOptions.isForbiddenRemoving) this._enquiries.removeAt(index);
  }
}
