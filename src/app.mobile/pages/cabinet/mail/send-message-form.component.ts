/*
 * Offers the input fields of a letter and the download of its attachments. The parent owns the
 * form model and passes it in, so what is entered here is seen by the page that holds the letter.
 * Whether the user has accounts is found out once, when the component is created. The files are
 * handed to the sharing service together, not one at a time.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { MailToBankFormViewModel } from 'corvane/mail/form/mail-to-bank-form.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AttachmentDownloadDirective } from 'corvane/mobile/file-share/attachment-download.directive';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { hasAccounts } from 'corvane/products/core/has-accounts';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { CreditAttachmentFormComponent } from './credit-attachment-form.component';

/** The fields of a letter to the bank. */
@Component({
  selector: 'app-send-message-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    AttachmentDownloadDirective,
    CheckboxFormControlMobileComponent,
    CreditAttachmentFormComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    FileUploadFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    RouterLink,
    StringAutocompleteInputFormControlComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './send-message-form.component.html',
  styleUrl: './send-message-form.component.scss',
})
export class SendMessageFormComponent {
  /**
   * The letter of the parent page. It is set after construction, so the constructor and the field
   * initializers can't use it yet.
   */
  @Input({ required: true }) model!: MailToBankFormViewModel;

  /** Users without accounts can't choose the type of a letter. */
  readonly hasAccounts = hasAccounts();

  /**
   * Used only by `downloadAll`.
   */
  constructor(private readonly _files: FileShareService) {}

  /**
   * Collects the attachments that have an address and exports them in one call.
   */
  downloadAll(): void {
    // `flatMap` filters and renames in one pass: an attachment without `URI` yields an empty array
    // and so disappears. Of three attachments of which the second has no `URI`, two remain, in
    // their order. A letter without `Attachments` gives an empty list.
    const files = (this.model.Attachments ?? []).flatMap(({ FileName: fileName, URI: url }) => (url ? [{ fileName, url }] : []));
    this._files.exportUrlFiles(files);
  }
}
