import { EnvironmentInjector, Inject, Injectable, Optional } from '@angular/core';
import {
  catchError,
  defer,
  exhaustMap,
  filter,
  finalize,
  first,
  forkJoin,
  map,
  Observable,
  of,
  retry,
  scan,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer, untilAnswered } from 'corvane/core/http-requests/until-answered';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { groupBy } from 'corvane/core/utils/array.utils';
import { runNow } from 'corvane/core/utils/run-now';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { describeOutcome } from 'corvane/document/form/document-outcome';
import { HistoryBaseService } from 'corvane/history/history-base.service';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { SecurityFormManagerBaseService } from 'corvane/security/forms/security-form-manager-base.service';
import { Examination, unseen } from 'corvane/signing/door/signed-paper';
import { SigningDoor } from 'corvane/signing/door/signing-door';
import { SigningFormViewModel } from 'corvane/signing/form/signing-form.view-model';
import { SigningDocData } from 'corvane/signing/signing-doc-data';
import { SigningModuleOptions } from 'corvane/signing/signing-module.options';
import { SigningService } from 'corvane/signing/signing.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { createSignDocument } from './create-sign-document';
import { SigningDialogue } from './signing-dialogue';
import { SigningFormManagerBaseService, SigningResult } from './signing-form-manager-base.service';
import { ISigningFormManagerOptions, SIGNING_FORM_MANAGER_OPTIONS } from './signing-form-manager.options';

const sessionEnded = 1005;
const warning = 5001;
const errorTime = 8000;
const mostLostAnswers = 3;
const secondLook = 1000;

/** Opens the signing screen for saved documents and yields its result. */
@Injectable()
export class SigningFormManagerService extends SigningFormManagerBaseService {
  constructor(
    private readonly _modals: IModalService,
    private readonly _signing: SigningService,
    private readonly _forms: SecurityFormManagerBaseService,
    @Optional() private readonly _cryptoForms: CryptoFormManagerBaseService | null,
    private readonly _cryptoLib: CryptoLibService,
    @Inject(SIGNING_FORM_MANAGER_OPTIONS) private readonly _options: ISigningFormManagerOptions,
    @Optional() protected readonly _history: HistoryBaseService | null,
    @Optional() protected readonly _user: UserCorporateService | null,
    private readonly _globalEvents: GlobalEventService,
    private readonly _documents: DocumentService,
    @Optional() private readonly _injector?: EnvironmentInjector | null,
  ) {
    super();
  }

  /** `null` without an injector, as the checks depend on services. */
  private get _door(): SigningDoor | null {
    return this._injector ? new SigningDoor(this._documents, this._injector) : null;
  }

  openSigning(documents: DocumentIdentity | DocumentIdentity[], isDelete = false, sendAfterSign = false): Observable<SigningResult | null> {
    const list = [documents].flat();
    return defer(() => {
      if (list.some(({ page }) => page && page !== location.pathname)) {
        NotificationsService.showMessage(describeOutcome('cancelled'));
        return of(null);
      }
      const model = createSignDocument(list, sendAfterSign);
      const viewModel = new SigningFormViewModel(model, isDelete);
      viewModel.isOpenInForm = list.some(({ isOpenInForm }) => isOpenInForm);
      return new SigningDialogue(viewModel, {
        modals: this._modals,
        component: this._options.component,
        injector: this._injector,
        signing: this._signing,
        forms: this._forms,
        cryptoForms: this._cryptoForms,
        cryptoLib: this._cryptoLib,
        manager: this,
      }).run();
    }).pipe(
      // After the log-out no signature is possible.
      takeUntil(this._globalEvents.onUnauthorize()),
      catchError((failure: unknown) => {
        // The caller shows the failure.
        this.errorHandling(failure, false);
        return this._explainWarning(failure).pipe(
          map((told) => {
            throw told;
          }),
        );
      }),
    );
  }

  canSign(identity?: DocumentIdentity): Observable<boolean> {
    const certificates = identity
      ? this._signing.getAvailableCertificates(new SigningDocData(null, identity.DocModule, identity.DocType))
      : this._cryptoLib.getCryptoServicesList();
    return certificates.pipe(map((list) => Boolean(list?.length)));
  }

  isSigned({ clientId, Id = '' }: DocumentIdentity): Observable<boolean> {
    return this._signing.isSignedByUser([Id], true, clientId);
  }

  /** Loads the user's certificates, and checks the documents. */
  initialize(viewModel: SigningFormViewModel): Observable<SigningFormViewModel> {
    const { SignDocument, IsDelete } = viewModel;
    viewModel.Loading = true;
    return runNow(
      forkJoin([
        IsDelete
          ? this.getCertificatesForDelete(SignDocument.Document.Ids?.[0] ?? '', getCompany(SignDocument.Document))
          : this._getMeans(viewModel),
        // Only needed for names in the list of certificates.
        this._options.addLibData
          ? this._cryptoLib.getCryptoLinkList(true, { withDeviceNotSupporting: true }).pipe(catchError(() => of([])))
          : of([]),
        this._examine(viewModel),
      ]).pipe(
        map(([certificates, libraries]) => {
          if (IsDelete && !certificates?.length) throw ErrorModel.create('Нет прав на удаления подписи');
          viewModel.initialize(certificates ?? [], libraries);
          return viewModel;
        }),
        finalize(() => (viewModel.Loading = false)),
      ),
    );
  }

  /**
   * Whether the documents still are what the user has been shown; if not, they are shown anew. Must be called after the bank has sent
   * its code, which is only valid for the documents as they are at that moment. If the documents can't be read, nothing is signed and
   * the user can try again.
   */
  isAsShown(viewModel: SigningFormViewModel): Observable<boolean> {
    const { IsDelete, Papers, SignDocument } = viewModel;
    if (!this._door || IsDelete || !Papers.length) return of(true);
    return this._door.read(SignDocument.Document).pipe(
      retry({ count: 1, delay: secondLook }),
      catchError(() => of(undefined)),
      switchMap((papers) => {
        if (!papers) {
          viewModel.Warnings = [
            ...new Set(['Банк не ответил, изменился ли документ. Попробуйте подписать ещё раз', ...viewModel.Warnings]),
          ];
          return of(false);
        }
        if (papers.length === Papers.length && papers.every(({ content }, index) => content === Papers[index].content)) return of(true);
        return this._examine(viewModel).pipe(
          map(() => {
            viewModel.Warnings.unshift('Документ изменился. Проверьте его и подпишите ещё раз');
            return false;
          }),
        );
      }),
    );
  }

  /** Whether the bank has signed the documents, or removed the signature, in spite of this failure. */
  isDone({ IsDelete, SignDocument: { Document } }: SigningFormViewModel, failure: unknown): Observable<boolean> {
    const ids = Document.Ids ?? [];
    const { ErrorCode, ErrorText } = ErrorModel.safeCast(failure);
    // When a removal is refused, the refusal counts: the signature may never have existed.
    if (!ids.length || ErrorCode === sessionEnded || (IsDelete && ErrorText)) return of(false);
    const ask = () => this._signing.isSignedByUser(ids, !IsDelete, getCompany(Document));
    return (isLostAnswer(failure) ? untilAnswered(ask) : defer(ask)).pipe(catchError(() => of(false)));
  }

  /** True when the user has confirmed in the application, false when they declined, null without a decision. */
  checkPaycontrolTransaction(transactionId: string): Observable<boolean | null> {
    const { CheckPaycontrolTransactionDelay: delay, CheckPaycontrolTransactionCount: patience } = SigningModuleOptions.Instance;
    // The user must see the result of the signing, so answers don't count while the PIN page covers it.
    const isSeen = () => !this._modals.IsPinOpen;
    return timer(0, delay).pipe(
      filter(isSeen),
      exhaustMap(() => this._signing.getPaycontrolTransactionStatus(transactionId)),
      filter(isSeen),
      // The connection may be lost for a moment while the user switches to the other app.
      scan((lost, status) => ({ status, count: status === null ? lost.count + 1 : 0 }), { status: null as string | null, count: 0 }),
      map(({ status, count }, answersBefore) => {
        if (status === 'SUCCEEDED') return true;
        if (status === 'DECLINED') return false;
        return count >= mostLostAnswers || answersBefore > patience ? null : undefined;
      }),
      first((decision) => decision !== undefined),
    );
  }

  /** The user's certificates that have signed the document, with the data of their signatures. */
  getCertificatesForDelete(documentId: string | number, clientId?: string): Observable<CertificateModel[]> {
    return forkJoin([this._cryptoLib.getCryptoServicesList(undefined, false, clientId), this._signing.getSigns(documentId, clientId)]).pipe(
      map(([certificates, signatures]) =>
        signatures.flatMap(({ SignId, CreateStamp, Serial, HexSerial }) => {
          const own = certificates?.find((certificate) => certificate.HexSerial === HexSerial);
          return own ? Object.assign(own.copy(), { SignId, CreateStamp, Serial, HexSerial }) : [];
        }),
      ),
    );
  }

  errorHandling(failure: unknown, showModalError = true, show5001Error = true): void {
    const { ErrorCode } = ErrorModel.safeCast(failure);
    if (ErrorCode === sessionEnded) {
      void this._modals.closeAll();
      this._globalEvents.unauthorizationEvent();
    }
    if (showModalError && (ErrorCode !== warning || show5001Error))
      this._modals.showError(failure, null, undefined, undefined, undefined, errorTime);
  }

  error5001Handling(errorText: string): Observable<boolean> {
    return this._modals.ask({ title: 'Предупреждение', text: errorText, yes: 'Понятно', no: null }).pipe(map(() => true));
  }

  /** Takes out documents that the bank would refuse or that exist already. If the checks fail, the user can still sign. */
  private _examine(viewModel: SigningFormViewModel): Observable<unknown> {
    const { IsDelete, isOpenInForm, SignDocument } = viewModel;
    const door = this._door;
    if (!door) return of(null);
    const unknown: Examination = {
      papers: [],
      refused: [],
      warnings: [unseen],
    };
    return door.read(SignDocument.Document).pipe(
      switchMap((papers) =>
        IsDelete
          ? of({ papers, refused: [], warnings: [] })
          : door.examine(papers, { isOpenInForm, isSentNext: SignDocument.sendAfterSign }),
      ),
      map((found) => (found.papers.length || found.refused.length ? found : unknown)),
      catchError(() => of(unknown)),
      tap((examination) => viewModel.setExamination(examination)),
    );
  }

  /** The certificates that are valid and may sign all of the documents. */
  private _getMeans(viewModel: SigningFormViewModel): Observable<CertificateModel[]> {
    const documents = viewModel.SignDocument.Document;
    const hasExpired = ({ ValidTo }: CertificateModel) => !!ValidTo && ValidTo.getTime() <= Date.now();
    const kinds = groupBy(documents.Ids ?? [], (id) => JSON.stringify(documents.describe(id)));
    const rules = kinds.map(({ Values: ids }) => this._signing.getSigningListForDocument(documents.pick(ids)));
    return forkJoin([this._cryptoLib.getCryptoServicesList(undefined, false, getCompany(documents)), forkJoin(rules)]).pipe(
      map(([certificates, allowed]) => {
        viewModel.hasExpired = Boolean(certificates?.some((certificate) => certificate.IsCrypto && hasExpired(certificate)));
        // With a means that the app doesn't know it couldn't sign.
        const isUsable = (certificate: CertificateModel) => !hasExpired(certificate) && certificate.CryptoTypeCode !== SecurityTypes.NONE;
        return (certificates ?? []).filter(
          (certificate) => isUsable(certificate) && allowed.every((ids) => !ids || ids.includes(String(certificate.Id))),
        );
      }),
    );
  }

  /** Warnings are shown in a window of their own; `IsTold` keeps callers from showing them again. */
  private _explainWarning(failure: unknown): Observable<unknown> {
    const error = ErrorModel.safeCast(failure);
    if (error.ErrorCode !== warning) return of(failure);
    return this.error5001Handling(error.toString()).pipe(map(() => Object.assign(error, { IsTold: true })));
  }
}

function getCompany({ clientId }: SigningDocData): string | undefined {
  return clientId ? String(clientId) : undefined;
}
