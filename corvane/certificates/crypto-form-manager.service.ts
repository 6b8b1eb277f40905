/*
 * Prepares the forms for a new and for a renewed certificate, sends their requests and passes PIN
 * work on to TokenPinService. A setup method fills a view model that the caller owns, and
 * createCSR later reads it back. The Loading flag of that view model ties the steps together:
 * whileLoading holds it up during a search or a request, and createCSR refuses to start while it
 * is up. The check methods only tell whether a request may be offered.
 */
import { Inject, Injectable, Optional } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  forkJoin,
  map,
  NEVER,
  Observable,
  of,
  shareReplay,
  switchMap,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryService } from 'corvane/history/history.service';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { AddPseFormViewModel } from 'corvane/security/crypto/forms/add-pse-form.view-model';
import type { ChangePinViewModel } from 'corvane/security/crypto/forms/change-pin.view-model';
import type { CryptoLoginViewModel } from 'corvane/security/crypto/forms/crypto-login.view-model';
import type { CryptoProviderCreateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-create-csr.view-model';
import type { CryptoProviderRegenerateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-regenerate-csr.view-model';
import { isRenewalOpen } from 'corvane/security/crypto/renewal-window';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { createCSRModel } from 'corvane/security/crypto/request/create-csr.model';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { CRYPTO_FORM_OPTIONS, ICryptoFormOptions } from 'corvane/security/crypto/request/crypto-form.options';
import type { CryptoLoginErrorModel } from 'corvane/security/crypto/request/crypto-login-error.model';
import { CryptoService } from 'corvane/security/crypto/request/crypto.service';
import type { DocumentCsrModel } from './document-csr.model';
import { hasStatus } from 'corvane/security/crypto/request/has-status';
import { RutokenCreateError } from 'corvane/security/crypto/request/rutoken-create-error';
import { TokenPinService } from 'corvane/security/crypto/request/token-pin.service';

const noDevice = 'Устройство не найдено';

type RequestForm = CryptoProviderCreateCSRViewModel | CryptoProviderRegenerateCSRViewModel;

/**
 * Has no providedIn, so it has to be listed among some providers, and CRYPTO_FORM_OPTIONS has to
 * be provided too. The user service may be absent; only setupCreateCSRModel needs it.
 */
@Injectable()
export class CryptoFormManagerService extends CryptoFormManagerBaseService {
  private readonly _pin: TokenPinService;

  constructor(
    private readonly _modals: IModalService,
    private readonly _crypto: CryptoService,
    private readonly _cryptoLib: CryptoLibService,
    private readonly _dictionary: DictionaryService,
    @Inject(CRYPTO_FORM_OPTIONS) private readonly _options: ICryptoFormOptions,
    @Optional() private readonly _user: UserCorporateBaseService | null,
    private readonly _history: HistoryService,
  ) {
    super();
    this._pin = new TokenPinService(_modals, _crypto, _options);
  }

  /** A renewal is offered as long as some certificate may be renewed. */
  checkRegenerateEnabled(): Observable<boolean> {
    if (!SecurityModuleOptions.Instance.CryptoLib.CheckClaimsForRegenCrypto) return of(true);
    return this._getTokenCertificates().pipe(
      map((certificates) => certificates.some((certificate) => !certificate.RegenerateDisabled && certificate.checkCertExpiration())),
    );
  }

  /** A new certificate is offered to users who have no certificate and no open request for one. */
  checkCreateEnabled(): Observable<boolean> {
    if (!SecurityModuleOptions.Instance.CryptoLib.CheckClaimsForCreateCrypto) return of(true);
    // Both conditions have to hold: no crypto certificate, and each claim rejected or ended.
    // Having no claims also passes, since every is true for an empty list; one claim in another
    // status is enough for false. The claims are asked for with refresh, so that a request sent a
    // moment ago counts.
    return forkJoin([this._getTokenCertificates(), this._getClaims(true)]).pipe(
      map(([certificates, claims]) => !certificates.length && claims.every((claim) => hasStatus(claim, 'rejected', 'end'))),
    );
  }

  checkCertValidDate({ ValidTo }: CertificateModel): boolean {
    return isRenewalOpen(ValidTo);
  }

  setupCreateCSRModel(model: CryptoProviderCreateCSRViewModel): Observable<CryptoProviderCreateCSRViewModel> {
    const user = this._user;
    if (!user) return throwError(() => ErrorModel.create('Данные пользователя недоступны'));
    // forkJoin waits for all five readings, and the first failure ends the setup, so the model is
    // not touched until everything is there.
    return forkJoin([
      this._cryptoLib.getCryptoLinkList(true, { withDeviceNotSupporting: true }),
      user.getEmployee(),
      user.getOrganization().pipe(switchMap((organization) => this._addCountry(organization))),
      this._getClaims(),
      this.checkCreateEnabled(),
    ]).pipe(
      map(([libraries, employee, organization, claims, isEnabled]) => {
        model.initialize(libraries, !isEnabled);
        model.fromModel(createCSRModel(employee, organization, claims));
        return model;
      }),
    );
  }

  /** Finds the token for the new certificate: exactly one must be connected. */
  setupCSRForm(
    model: CryptoProviderCreateCSRViewModel,
    type: SecurityTypes,
    _libId?: string,
  ): Observable<CryptoProviderCreateCSRViewModel> {
    return whileLoading(model, () => {
      // The previous device goes first, so a failed search does not leave an old token in the
      // form.
      model.resetDevice();
      return this._crypto.getDeviceList(type).pipe(
        map((devices) => {
          if (!devices?.length) throw ErrorModel.create(RutokenCreateError.not_found, ApplicationErrors.CryptoTokenNotFound);
          // Two tokens are an error here, whereas _checkTokens only warns about them.
          if (devices.length > 1) throw ErrorModel.create(RutokenCreateError.more_then_one);
          model.setDevices(devices);
          return model;
        }),
      );
    });
  }

  /** Yields at once; the search for the token goes on in the background. */
  setupRegenerateCSRModel(model: CryptoProviderRegenerateCSRViewModel): Observable<CryptoProviderRegenerateCSRViewModel> {
    return this._cryptoLib.getCryptoServicesList({ all: false }).pipe(
      map((certificates) => {
        model.initialize(
          (certificates ?? []).filter(({ IsCrypto }) => IsCrypto),
          false,
        );
        this._checkTokens(model);
        // switchMap drops the search for the previous certificate when another is chosen. The
        // failure is caught inside it: caught outside, the first one would end the stream and
        // later choices would do nothing. takeUntil stands last, so it also stops a search that is
        // still running when takeUntil$ fires.
        model
          .valueChanges('Certificate')
          .pipe(
            filter(Boolean),
            switchMap((certificate: CertificateModel) =>
              this.setupCSRFormFromCertificate(certificate, model).pipe(
                catchError((failure: unknown) => {
                  this._modals.showError(failure);
                  return EMPTY;
                }),
              ),
            ),
            takeUntil(model.takeUntil$),
          )
          .subscribe();
        return model;
      }),
    );
  }

  /** Fills the form from the certificate that is renewed: its owner and its token. */
  setupCSRFormFromCertificate(
    certificate: CertificateModel,
    model: CryptoProviderRegenerateCSRViewModel,
  ): Observable<CryptoProviderRegenerateCSRViewModel> {
    return whileLoading(model, () => {
      model.setDevice(undefined);
      return forkJoin([this._crypto.getDeviceList(certificate.CryptoTypeCode), this._crypto.getCertificateX509Data(certificate.Id)]).pipe(
        map(([devices, { Subject }]) => {
          // Other tokens may be connected as well; only the one whose Serial equals the DeviceId
          // of the certificate is taken, and its absence is an error.
          const device = devices?.find(({ Serial }) => Serial === certificate.DeviceId);
          if (!device) throw ErrorModel.create(noDevice);
          model.setDevice(device);
          model.fromX509Subject(Subject);
          return model;
        }),
      );
    });
  }

  /** Sends the request of either form; yields the id that the bank gives it. */
  createCSR(viewModel: RequestForm): Observable<string> {
    // Checked when the method is called, not on subscription. NEVER gives no value, no error and
    // no completion, so a caller must not wait for the end to clean up.
    if (viewModel.Loading || !viewModel.Form.valid) {
      viewModel.markAsTouched();
      return NEVER;
    }
    const request = viewModel.toModel();
    if (!request.Device) return throwError(() => ErrorModel.create(noDevice));
    // withPin runs inside whileLoading, so Loading covers all that it does. A refusal comes as a
    // value with ErrorModel and is thrown before the history is updated. OldCryptoUuid marks a
    // renewal and selects the document type. shareReplay keeps a second subscriber from sending
    // the request again; it gets the same id.
    return whileLoading(viewModel, () => this._pin.withPin(() => this._crypto.sendCSR(request))).pipe(
      map(({ ErrorModel: error, Result }) => {
        if (error) throw error;
        return Result as string;
      }),
      // Brings the list of claims up to date: the checks before the next request read it.
      tap((id) =>
        this._history.updateDocument({ id, docType: request.OldCryptoUuid ? DocumentTypes.cert_regen_req : DocumentTypes.cert_req }),
      ),
      shareReplay(1),
    );
  }

  changePin(viewModel: ChangePinViewModel): Observable<unknown> {
    const model = viewModel.toModel();
    return this._pin.withPin(() => this._crypto.changePin(model));
  }

  loginCrypto(viewModel: CryptoLoginViewModel): Observable<unknown> {
    return this._pin.loginCrypto(viewModel);
  }

  catchTokenPinError(error: unknown): Observable<void> {
    return this._pin.catchTokenPinError(error);
  }

  openPinLayer(error: CryptoLoginErrorModel): Observable<void> {
    return this._pin.openPinLayer(error);
  }

  /** Adds a key container to the token choice of the form. Ends without a value when the user gives up. */
  addPse(model: CryptoProviderCreateCSRViewModel): Observable<void> {
    const { addPseFormComponent: component } = this._options;
    const library = model.CryptoLib;
    // Without a component to show or a library that can add a container nothing happens: NEVER
    // stays silent and does not complete.
    if (!component || !library?.CanAddPse) return NEVER;
    const form = new AddPseFormViewModel();
    // An invalid form, or one whose request is still running, gives EMPTY, so a second click does
    // not add a second container.
    const add = () =>
      form.Form.valid && !form.Loading
        ? whileLoading(form, () => this._pin.withPin(() => this._crypto.addPse(library.Type, form.toModel())))
        : EMPTY;
    // Two flags are in use: the outer form is loading for as long as the dialogue takes, the inner
    // one only while the container is being added.
    return whileLoading(model, () => this._pin.ask(component, form, add)).pipe(
      tap((device) => {
        // Added before it is selected, as the selection names the device only by its Serial.
        model.addDevice(device);
        model.selectDevice(device.Serial);
      }),
      toNothing,
    );
  }

  private _checkTokens(model: CryptoProviderRegenerateCSRViewModel): void {
    // The set keeps each type once: certificates of types A, A and B lead to two searches.
    const types = new Set(model.Certificates.map(({ Value }: { Value: CertificateModel }) => Value.CryptoTypeCode));
    // Without certificates forkJoin gets an empty list and completes without a value, so neither
    // message is set.
    whileLoading(model, () => forkJoin([...types].map((type) => this._crypto.getDeviceList(type))))
      .pipe(takeUntil(model.takeUntil$))
      .subscribe({
        next: (lists) => {
          // The lists of all types are counted together, null as empty: no device is an error, one
          // gives no message, two or more only a warning.
          const devices = lists.flatMap((list) => list ?? []);
          if (!devices.length) model.errorToken.set(RutokenCreateError.not_found);
          else if (devices.length > 1) model.warningToken.set(RutokenCreateError.more_then_one);
        },
        error: (failure: unknown) => model.errorToken.set(ErrorModel.safeCast(failure).toString()),
      });
  }

  private _addCountry(organization: OrganizationInfoModel): Observable<OrganizationInfoModel> {
    const { LawCountryCode } = organization;
    // Without a country code the dictionary is not asked and CountryCode becomes an empty string.
    // The organization object itself is extended, not a copy.
    const country = LawCountryCode ? this._dictionary.getCountryMnemo2(LawCountryCode) : of('');
    return country.pipe(map((CountryCode) => Object.assign(organization, { CountryCode })));
  }

  private _getTokenCertificates(): Observable<CertificateModel[]> {
    return this._cryptoLib.getCryptoServicesList().pipe(map((certificates) => (certificates ?? []).filter(({ IsCrypto }) => IsCrypto)));
  }

  private _getClaims(refresh = false): Observable<DocumentCsrModel[]> {
    return this._history.getDocumentVisualList<DocumentCsrModel>(
      new DocumentIdentity(DocumentModules.doc, DocumentTypes.cert_req),
      refresh,
    );
  }
}

function whileLoading<T>(form: { Loading: boolean }, work: () => Observable<T>): Observable<T> {
  // defer postpones both the flag and the work until subscription, and repeats them for each
  // subscriber.
  return defer(() => {
    form.Loading = true;
    const stop = () => (form.Loading = false);
    // The flag falls before the value reaches the subscriber, who may then start the next step.
    // finalize covers the ways out without a value or an error: an empty completion and
    // unsubscribing.
    return work().pipe(tap({ next: stop, error: stop, finalize: stop }));
  });
}

function toNothing(source: Observable<unknown>): Observable<void> {
  return source.pipe(map(() => undefined));
}
