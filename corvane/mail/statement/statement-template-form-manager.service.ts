/*
 * Prepares the form for statements about changed company data and keeps it in step with the bank.
 * It loads the template and the letter types, initializes the view model with them, then listens
 * for the model's recalculation requests. Each answer goes back into the same model through
 * applyRecalculation, until the model's takeUntil$ fires.
 */
import { Injectable } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, Observable, switchMap, takeUntil } from 'rxjs';

import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { MailTypeCodes } from '../mail-type-codes.enum';
import { MailTypeDirectory } from '../mail.enums';
import { MailService } from '../mail.service';
import { DocumentConstructorService } from './document-constructor.service';
import { StatementTemplateFormViewModel } from './statement-template-form.view-model';

export interface StatementFormConfig extends DocumentFormConfig {
  /** The code of the letter type. */
  type: string;
}

/** The code of the bank's template for a letter type. */
function getKindTemplate(type: string): string {
  // A letter type and its answer type share one template: ChangesLegalAddress and
  // ChangesLegalAddressAnswer both give 'addressUpdate'.
  switch (type) {
    case MailTypeCodes.ChangesLegalDossier:
    case MailTypeCodes.ChangesLegalDossierAnswer:
      return 'dosieUpdate';
    case MailTypeCodes.ChangesLegalAddress:
    case MailTypeCodes.ChangesLegalAddressAnswer:
      return 'addressUpdate';
    default:
      return '';
  }
}

/** Statements about changes in the company's data. */
@Injectable()
export class StatementTemplateFormManagerService extends DocumentFormManagerService<StatementTemplateFormViewModel> {
  constructor(
    signingFormManager: SigningFormManagerBaseService,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _templates: DocumentConstructorService,
    private readonly _mail: MailService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends StatementTemplateFormViewModel>(model: T, { type }: StatementFormConfig): Observable<T> {
    const toBank = this._mail
      .getMailTypes()
      .pipe(map((types) => types.filter(({ VelmoraMailType }) => VelmoraMailType === MailTypeDirectory.MailToBank)));
    // forkJoin waits for both requests to complete, so the model is never initialized with a
    // template but no letter types. If either request fails, fillModel fails too and the model
    // stays uninitialized.
    return forkJoin([this._templates.getDocTemplate(getKindTemplate(type)), toBank]).pipe(
      map(([template, types]) => {
        // The controls must exist before the subscription below, because applyRecalculation looks
        // them up by field name. switchMap drops the previous request when a new change arrives,
        // so a late answer to older values can't overwrite the flags from a newer one.
        model.initialize(template, types);
        model.onInteractiveFieldsChange$
          .pipe(
            // After a failure the fields stay as they are, and the user can ask again.
            switchMap((statement) =>
              this._templates.getUpdateModelDocument(statement).pipe(
                catchError(() => {
                  // The error is caught on the inner request. Caught on the outer stream, the
                  // first failure would end the subscription and later changes would no longer
                  // reach the bank.
                  model.isOutdated = true;
                  return EMPTY;
                }),
              ),
            ),
            takeUntil(model.takeUntil$),
          )
          .subscribe((groups) => model.applyRecalculation(groups));
        return model;
      }),
    );
  }

  /** Each file is uploaded to the field that it was added to. */
  override mailDocumentAttachment(
    model: StatementTemplateFormViewModel,
    document?: { id?: DocumentId } | null,
  ): Observable<true | ErrorModel> {
    return this.statementDocumentAttachment(model, document);
  }
}
