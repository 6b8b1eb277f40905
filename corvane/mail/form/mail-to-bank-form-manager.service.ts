import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, defer, EMPTY, forkJoin, map, Observable, of, switchMap, takeUntil, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { guid } from 'corvane/core/utils/guid';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { isSameContract } from 'corvane/currency-control/contract-number';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { HistoryService } from 'corvane/history/history.service';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { deleteFiles, exchangeFiles, saveLetter } from '../save-letter';
import { MailCategories } from '../mail-categories';
import { MailToBankModel } from '../mail-to-bank.model';
import { MailTypeCodes } from '../mail-type-codes.enum';
import { MessageModes } from '../mail.enums';
import { MailModuleOptions } from '../mail.options';
import { MailService } from '../mail.service';
import type { MessageModel } from '../message.model';
import { dealingApplication, getGeneralAgreementMessage } from './dealing-application';
import { MailToBankFormViewModel } from './mail-to-bank-form.view-model';
import { getMailCancelParams, MailCancelParams } from './withdrawal-letter';

/** What the form of a letter starts with. `docId` is the letter that is changed, copied or answered. */
export interface LetterFormConfig extends DocumentFormConfig {
  mode?: MessageModes;
  /** The number of a currency contract. */
  contractNumber?: string;
  contractDate?: string;
  /** The application that the letter withdraws. */
  application?: { docType: DocumentTypes; docId: DocumentId };
  /** A letter that another feature has prepared. */
  messageTemplate?: { title?: string; message?: string; mailSender?: string };
}

/** The code that marks the statement itself among the attached files. */
const statementFile = '99';

/** Prepares letters to the bank, and saves them with their files. */
@Injectable()
export class MailToBankFormManagerService extends DocumentFormManagerService<MailToBankFormViewModel> {
  constructor(
    signingFormManager: SigningFormManagerBaseService,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _mail: MailService,
    private readonly _persons: EntitledPersonsService,
    private readonly _modals: IModalService,
    private readonly _user: UserCorporateBaseService,
    private readonly _salary: SalaryProjectService,
    private readonly _currencyControl: CurrencyControlService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  /** Lists that can't be read are left out, as a letter can be written without them. Only the bank's rules for attachments are required. */
  override fillModel<T extends MailToBankFormViewModel>(model: T): Observable<T> {
    const { UseRequestOption } = MailModuleOptions.Instance.MailOptions;
    return forkJoin({
      types: this._mail.getMailTypes(),
      categories: this._mail.getMailTypesNew().pipe(map((types) => new MailCategories(types))),
      sections: this._mail.getBankSection(),
      persons: this._persons.getEntitledPersons().pipe(
        map((persons) => persons.flatMap(({ Fio }) => Fio ?? [])),
        catchError(() => of([])),
      ),
      isPayrollRestricted: this._salary.isPayrollRestricted().pipe(catchError(() => of(false))),
      settings: UseRequestOption ? this._mail.getInvestmentsOption().pipe(map((settings) => new DocSettings(settings))) : of(undefined),
    }).pipe(
      map((data) => {
        model.initialize(data);
        model.onCreditTitleSelected$
          .pipe(takeUntil(model.takeUntil$))
          .subscribe((type) => this.handleFormMessageCaptionChanges(model, type));
        return model;
      }),
    );
  }

  override intializeModelWithHistory<T extends MailToBankFormViewModel>(model: T, config: LetterFormConfig): Observable<T> {
    const isAnswer = config.mode === MessageModes.answer;
    const letter = this._mail.getMessage(config.docId!, isAnswer);
    return this.prepare(model, config, letter, (found: MessageModel) =>
      isAnswer ? model.reply(found) : model.fromModel(found, config.editMode),
    ).pipe(switchMap((form) => this._takeFiles(form).pipe(map(() => form))));
  }

  override intializeModel<T extends MailToBankFormViewModel>(model: T, config: LetterFormConfig): Observable<T> {
    if (config.messageTemplate?.title === dealingApplication) {
      const text = this._user.getOrganization().pipe(map((organization) => getGeneralAgreementMessage(organization)));
      return this.prepare(model, config, text, (message) => model.fillModel(dealingApplication, message));
    }
    const application = config.mode === MessageModes.cancel ? this._getWithdrawal(config) : of(null);
    return this.prepare(model, config, application, (params) => model.setCancelDocumentData(params));
  }

  override loadDefaultValue(model: MailToBankFormViewModel, { contractNumber, messageTemplate, mode }: LetterFormConfig): void {
    if (mode === MessageModes.arbitrary) model.setArbitraryDocumentData(contractNumber ?? '');
    if (mode === MessageModes.currency) model.setCurrencyMailDocumentData();
    if (messageTemplate) model.fillModel(messageTemplate.title, messageTemplate.message, messageTemplate.mailSender);
  }

  /** Completes without a value when the letter can't be saved as it is; the user has seen why. */
  override submit(
    model: MailToBankFormViewModel,
    handleWarnings?: boolean,
    options?: unknown,
    isCancelEvent?: boolean,
  ): Observable<DocumentBaseModel | null> {
    if (MailModuleOptions.Instance.MailOptions.UseDefaultCreate)
      return super.submit(model, handleWarnings, options, isCancelEvent).pipe(tap((saved) => saved?.Id && this._mail.dataChange()));
    return defer(() => {
      if (!model.Form.valid) return EMPTY;
      const letter = model.toModel();
      if (this._lacksStatement(letter)) return this._askForStatement();
      model.leaveStoredFiles(letter);
      const save = saveLetter(model, letter, this._mail, this._saving).pipe(
        switchMap(({ ErrorModel: error, IsSuccess, Result }) => {
          if (!IsSuccess || !Result) return this._giveUpSaving(model, letter.Id ? undefined : Result?.id, error);
          model.Id = letter.Id = Result.id;
          this.updateHistory(model);
          return of(letter);
        }),
      );
      return exchangeFiles(model, letter, this._mail, save);
    });
  }

  /** Uploads the files in the way of letters, also when the letter itself is saved like any other document. */
  override mailDocumentAttachment(model: MailToBankFormViewModel, document?: { id?: DocumentId } | null): Observable<true | ErrorModel> {
    const id = document?.id;
    if (!id) return of(true);
    const letter = model.toModel();
    model.leaveStoredFiles(letter);
    const uploads = this._mail
      .createListFilesByCreditAttachments(letter.AttachmentsFiles)
      .map((file) => this._mail.attachFile(file, id, letter.MailType));
    const upload = forkJoin(uploads).pipe(
      defaultIfEmpty([]),
      map((answers) => {
        const refused = answers.find(({ IsSuccess }) => !IsSuccess);
        if (refused) throw refused.ErrorModel ?? new ErrorModel();
        return true as const;
      }),
    );
    return exchangeFiles(model, letter, this._mail, upload);
  }

  /** Deletes the files that the user has removed. */
  deleteAttach(model: MailToBankFormViewModel): Observable<void> {
    return deleteFiles(model, this._mail);
  }

  /** Asks whether the letter should get the type to which its subject points. */
  handleFormMessageCaptionChanges(model: MailToBankFormViewModel, type: string): void {
    const text = model.showNewDesign
      ? 'Уважаемый клиент! Данное письмо относится к категории «Кредиты и гарантии». Установить данную категорию письма?'
      : 'Уважаемый клиент! Данное письмо относится к типу «Кредитование». Установить данный тип письма?';
    this._modals.ask({ text, no: 'Нет' }).subscribe((agrees) => agrees && model.chooseType(type));
  }

  /** At some banks the stored files of a letter stand among the newly chosen ones. If they can't be loaded, they have a list of their own. */
  private _takeFiles(model: MailToBankFormViewModel): Observable<unknown> {
    if (!MailModuleOptions.Instance.MailOptions.OverwriteAttachmentForEdit) return of(undefined);
    const downloads = model.replaceableFiles.map((stored) => this._mail.loadAttachment(stored).pipe(map((file) => ({ file, stored }))));
    return forkJoin(downloads).pipe(
      tap((files) => model.replaceFiles(files)),
      catchError(() => of(undefined)),
      defaultIfEmpty(undefined),
    );
  }

  private _getWithdrawal({ application, contractDate, contractNumber }: LetterFormConfig): Observable<MailCancelParams | null> {
    if (!application) return of(null);
    const { docId: ids, docType } = application;
    const request = new DocumentDetailsRequestModel({ docModule: getDocumentModuleByType(docType), docType, ids });
    return this._documentService.getDocumentByIds(request, false).pipe(
      map(([found]) => {
        const params = found && getMailCancelParams(found);
        if (!params) throw ErrorModel.create('Заявление не найдено');
        // The page that has opened the form may have passed on the number and the date.
        return { ...params, docNumber: params.docNumber || contractNumber, docDate: params.docDate || contractDate };
      }),
      switchMap((params) => this._nameContract(params)),
    );
  }

  /** Applications to change or remove a contract only hold its unique number, so its number and date are looked up. */
  private _nameContract(params: MailCancelParams): Observable<MailCancelParams> {
    if (!params.dpNum || (params.docNumber && params.docDate)) return of(params);
    return this._currencyControl.getContractListWithoutCache().pipe(
      map((contracts) => contracts.find(({ DpNum }) => isSameContract(DpNum, params.dpNum))),
      map((contract) => ({
        ...params,
        docNumber: params.docNumber || contract?.ContrNum,
        docDate: params.docDate || formatDateTostring(contract?.ContrDate),
      })),
      // The letter can be written without number and date.
      catchError(() => of(params)),
    );
  }

  /** The statement may be attached now, or stored with the draft. */
  private _lacksStatement({ Attachments = [], AttachmentsFiles, MailType }: MailToBankModel): boolean {
    const isAdded = AttachmentsFiles.some(({ file, fileTypeCode }) => fileTypeCode === statementFile && [file ?? []].flat().length > 0);
    const isStored = Attachments.some(({ DocTypeCodeAttach }) => DocTypeCodeAttach === statementFile);
    return MailType === MailTypeCodes.Statement && !isAdded && !isStored;
  }

  private _askForStatement(): Observable<never> {
    const text = 'Для направления письма в Банк, пожалуйста, приложите Заявление и документы';
    this._modals.ask({ text, yes: 'Ок', no: null }).subscribe();
    return EMPTY;
  }

  /** A new letter whose files haven't arrived is deleted again. */
  private _giveUpSaving(model: MailToBankFormViewModel, id: DocumentId | undefined, error?: ErrorModel): Observable<never> {
    const failure = throwError(() => error ?? new ErrorModel());
    if (!id) return failure;
    model.ClientUuid = guid();
    return this._mail.deleteMessage(id).pipe(
      catchError(() => of(undefined)),
      switchMap(() => failure),
    );
  }
}
