/*
 * Collects the files for a claim, uploads them to the bank's document and then has that document
 * signed or leaves it for later. Loading extends the base class's find: once the claim is known,
 * the attachments, the document's signature and the upload limits are read in parallel, and the
 * upload fields are built from the limits. The fields hold what the user has picked, while
 * attachments holds what has already been uploaded; validation and the size limit look at both.
 * After a successful upload the picked files move from the first to the second, and only then does
 * signing start.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, forkJoin, map, Observable, switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentCreateFormViewModel, PickedFile } from 'corvane/document/form/document-create-form.view-model';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CreditPrerequisitesComponent } from 'corvane/products/credits/components/credit-prerequisites.component';
import { CreditFormManagerService } from 'corvane/products/credits/credit-form-manager.service';
import { CreditExpressAttachmentType } from 'corvane/products/credits/enums/credit-express-attachment-type.enum';
import { CreditConditions } from 'corvane/products/credits/express/credit-prerequisites.view-model';
import { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ClaimStepButtonsComponent } from '../claims/claim-step-buttons.component';
import { ExpressCreditStepPage } from './express-credit-step.page';

/** The bank's document to which the files are attached. */
class UploadForm extends DocumentCreateFormViewModel {
  constructor(id?: DocumentId) {
    // The base constructor takes just the type and the module; the id of the existing document is
    // set afterwards.
    super(DocumentTypes.credit_req_express, DocumentModules.rozuvoz);
    this.Id = id;
  }
}

/** The files that the bank needs before it decides on an express credit. */
@Component({
  selector: 'express-credits-document-attachments',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AttachedFilesComponent,
    ClaimStepButtonsComponent,
    ContainerWithShadowComponent,
    CreditPrerequisitesComponent,
    CustomButtonComponent,
    FileUploadFormControlComponent,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './express-credits-document-attachments.component.html',
  styleUrl: './express-credit-step.page.scss',
  styles: `
    file-uploader-control {
      margin-top: var(--space-3);
    }
  `,
})
export class ExpressCreditsDocumentAttachmentsComponent extends ExpressCreditStepPage {
  readonly title = 'Документы';
  readonly buttonText = 'Сохранить и отправить';
  /** One field for each kind of document, named by the kind's code. */
  fields: FileUploaderControlViewModel[] = [];
  /** The files that the bank already has. */
  attachments: AttachmentModel[] = [];
  /** After signing, the files can't be changed any more. */
  isSigned = false;

  protected readonly type = DocumentTypes.credit_req_express;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _formManager: CreditFormManagerService,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  /** Uploads the files first; then the document is signed, or kept for later. */
  submit(claim: ExpressCreditClaimDto, withoutSign = false): void {
    // Ignores a second press while an upload is running. finalize clears the flag on success, on
    // failure and on unsubscribing.
    if (this.isBusy) return;
    // The kind is written onto the File object itself. A copy made by spreading would be a plain
    // object without the file's content.
    const files = this.fields.flatMap(({ CurrentValue, Name: KindCode }) =>
      (CurrentValue as File[]).map((file): PickedFile => Object.assign(file, { KindCode })),
    );
    // New files aren't required if the bank already has some: 0 picked and 2 attached goes on, 0
    // and 0 is refused. One invalid field blocks the whole upload.
    const isUnready = this.fields.some(({ Control }) => Control.invalid) || !(files.length || this.attachments.length);
    if (isUnready) return this._modals.showError('Приложите документы');
    const form = new UploadForm(claim.uploadDocId);
    form.Files = files;
    this.isBusy = true;
    this._formManager
      .mailDocumentAttachment(form, { id: claim.uploadDocId })
      .pipe(
        // Shows the files that the bank has now, as these are signed, even if the user cancels the signature.
        switchMap((uploaded) => this._readAttachments(claim).pipe(map(() => uploaded))),
        finalize(() => (this.isBusy = false)),
      )
      .subscribe({
        // Runs after the attachments have been read again. setTimeout puts signing off until the
        // current call has ended; a stream that completes along with its last value has then been
        // through finalize, so isBusy is false again when sign starts.
        next: (uploaded) => {
          // A result other than true is the error to show. The fields aren't emptied in that case,
          // so the user can try again with the same files.
          if (uploaded !== true) return this._modals.showError(uploaded);
          // The uploaded files are in attachments by now. If they also stayed in the fields, the
          // next submit would send them again and attachedSize would count them twice.
          for (const field of this.fields) field.setFiles([]);
          // A user who has gone to another page isn't asked for a signature there.
          if (withoutSign || !this._page.isHere) this._keep();
          else setTimeout(() => this.sign(claim));
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  remove({ uploadDocId = '' }: ExpressCreditClaimDto, file: AttachmentModel): void {
    this._credits.expressCreditDeleteAttachment(file.Id ?? '', uploadDocId).subscribe({
      // A refusal by the bank arrives as a normal response with IsSuccess unset; a failed request
      // goes to the error handler below.
      next: ({ ErrorModel: refusal, IsSuccess }) => {
        // Leaves the list alone until the deletion is confirmed. The comparison is by reference,
        // so the file has to be an element of the current list.
        if (IsSuccess) this.attachments = this.attachments.filter((other) => other !== file);
        else this._modals.showError(refusal);
      },
      error: (failure) => this._modals.showError(failure),
    });
  }

  protected override find(id: string): Observable<ExpressCreditClaimDto> {
    // The base class has already refused a claim without uploadDocId, so the reads below have an
    // id. forkJoin waits for all three, and if one fails, the whole loading fails. The first two
    // store their results in attachments and isSigned, which is why only the settings are taken
    // from the array.
    return super.find(id).pipe(
      switchMap((claim) =>
        forkJoin([
          this._readAttachments(claim),
          this._readPaper(claim),
          this._credits.getAttachmentOptions(DocumentTypes.credit_req_express_nkk),
        ]).pipe(
          map(([, , settings]) => {
            // Keeps the fields, and with them the files that the user has chosen.
            if (this.fields.length) return claim;
            // A function instead of a number, so that each check sees the current files of both
            // fields. Number(...) || 0 counts a missing or unreadable size as 0: attachments of
            // 2000000 and no size plus a picked file of 500000 give 2500000.
            const attachedSize = () =>
              [...this.attachments.map(({ FileSize }) => Number(FileSize) || 0), ...this._picked.map(({ size }) => size)].reduce(
                (sum, size) => sum + size,
                0,
              );
            // Limits that are spread in here could override isMultiple but not attachedSize, which
            // comes last.
            const options = { isMultiple: true, ...readAttachmentLimits(settings), attachedSize };
            // Built on the first reading only, so limits that change later don't reach a page that
            // is already open.
            this.fields = [
              new FileUploaderControlViewModel(CreditExpressAttachmentType.pass, { ...options, label: 'Паспорт' }),
              new FileUploaderControlViewModel(CreditExpressAttachmentType.other, { ...options, label: 'Другие документы' }),
            ];
            return claim;
          }),
        ),
      ),
    );
  }

  protected getStepId({ uploadDocId }: ExpressCreditClaimDto) {
    return uploadDocId;
  }

  /**
   * Adds no text, so the terms consist of the values that the base class takes from the claim.
   */
  protected describe(): CreditConditions {
    return {};
  }

  private get _picked(): File[] {
    return this.fields.flatMap(({ CurrentValue }) => CurrentValue as File[]);
  }

  /**
   * Has no catchError, unlike readState in StepDocumentsService: if the document can't be read,
   * the page fails to load instead of treating the files as changeable.
   */
  private _readPaper(claim: ExpressCreditClaimDto): Observable<void> {
    const { DocModule: docModule, DocType: docType, Id: ids } = this._toStep(claim);
    return this._documents.getDocumentByIds(new DocumentDetailsRequestModel({ docModule, docType, ids }), false).pipe(
      map(([paper]) => {
        // Every sign status other than not_signed locks the files; an answer without a document
        // counts as unsigned.
        this.isSigned = !!paper && paper.Status.SignStatus !== DocumentSignStatuses.not_signed;
      }),
    );
  }

  private _readAttachments({ uploadDocId = '' }: ExpressCreditClaimDto): Observable<void> {
    // Replaces the whole list, both on loading and after an upload. `void` drops the value of the
    // assignment, so that the stream emits nothing usable and fits Observable<void>.
    return this._documents
      .getAttachFiles(uploadDocId)
      .pipe(map((files) => void (this.attachments = AttachmentModel.prepareData(files, uploadDocId))));
  }

  private _keep(): void {
    this._modals.showSuccess('Документы сохранены');
    // Reading again doesn't rebuild the fields, as find returns early once they exist.
    this.reading.refresh();
  }
}
