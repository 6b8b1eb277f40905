/*
 * Connects the aggregator contract form with its data and with the mail service. fillModel loads
 * the lists, the organization and the file limits and hands them to the model in one go; a saved
 * letter is read into the same form. On submit the model is turned into a letter, saved together
 * with its files, and entered in the history once the answer reports success. The model carries
 * the letter's id between these steps.
 */
import { Injectable, Optional } from '@angular/core';
import { defer, forkJoin, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import type { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { exchangeFiles, saveLetter } from 'corvane/mail/save-letter';
import { MailService } from 'corvane/mail/mail.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CurrencyControlService } from '../currency-control.service';
import { ContractInqAggregFormViewModel } from './contract-inq-aggreg-form.view-model';

/** Prepares and sends the letter about a contract with a foreign aggregator. */
@Injectable()
export class ContractInqAggregFormManagerService extends DocumentFormManagerService<ContractInqAggregFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _dictionaries: DictionaryService,
    private readonly _control: CurrencyControlService,
    private readonly _mail: MailService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends ContractInqAggregFormViewModel>(model: T): Observable<T> {
    // forkJoin emits once, after all six sources have completed, so the model is never initialized
    // with half of its lists. If one fails, the whole preparation fails.
    return forkJoin({
      aggregators: this._control.getNonresidentAggreg(),
      countries: this._dictionaries.getDictionary(DictionaryTypes.country),
      currencies: this._dictionaries.getDictionary(DictionaryTypes.currency),
      persons: this._control.getEntitledPerson(),
      organization: this._user.getOrganization(),
      limits: this._mail.getInvestmentsOption().pipe(map((settings) => new DocSettings(settings).attachmentLimits)),
    }).pipe(
      map(({ organization, ...options }) => {
        model.initialize({ ...options, fullName: organization.FullName ?? '', inn: organization.INN ?? '' });
        return model;
      }),
    );
  }

  override intializeModelWithHistory<T extends ContractInqAggregFormViewModel>(model: T, config: DocumentFormConfig): Observable<T> {
    // Needs a docId in the config. The loaded letter goes to setData, which writes into the
    // controls, so the model has to be initialized by then.
    return this.prepare(model, config, this._mail.getMessage(config.docId!, false), (letter) => model.setData(letter));
  }

  setModelFiles(model: ContractInqAggregFormViewModel, attachments: AttachmentModel[]): void {
    model.setAttachments(attachments);
  }

  /** Letters are saved together with their files, at an address of their own. */
  override submit(model: ContractInqAggregFormViewModel): Observable<DocumentBaseModel> {
    // The letter is built on subscription, so it holds what the form contains at that moment, and
    // a repeated subscription builds it anew.
    return defer(() => {
      const letter = model.toModel();
      const save = saveLetter(model, letter, this._mail, this._saving).pipe(
        map(({ ErrorModel: error, IsSuccess, Result }) => {
          // The id is taken over even if the answer then counts as failed; without a new one the
          // model keeps its own.
          model.Id = letter.Id = Result?.id ?? model.Id;
          // An answer without a result counts as a failure too, and the throw becomes an error of
          // the save stream. The history is updated after this check, so a failed letter doesn't
          // get there.
          if (!IsSuccess || !Result) throw error ?? new ErrorModel();
          this.updateHistory(model);
          return letter;
        }),
      );
      return exchangeFiles(model, letter, this._mail, save);
    });
  }
}
