/*
 * Shows the package of the account named in the route, with its remaining limits, and lets the
 * user change the package or leave it. On entry the account is looked up among the company's
 * tariffs, and the limits are read once it has been found; on leaving, both readings end and the
 * open sheets close. Changing leads to the tariff list with the account in the query, while
 * leaving the package saves a claim and opens it. Two private flags guard against a second request
 * and against moving a user who has already gone elsewhere.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, Observable, tap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { guid } from 'corvane/core/utils/guid';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { PackageActions } from 'corvane/rko/claims/service-package-request.dto';
import { RkoPackageAccountLimitViewModel } from 'corvane/rko/limits/rko-package-account-limit.view-model';
import { RkoService } from 'corvane/rko/rko.service';
import { CompanyTariff, TariffAccount, TariffsService } from 'corvane/rko/tariffs.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { IfOfferedDirective } from '../payments/if-offered.directive';
import { PackageLimitComponent } from './package-limit.component';
import { TariffPriceComponent } from './tariff-price.component';

/**
 * Both fields are set or both are missing: the account is searched for inside the tariff that was
 * found by it.
 */
interface FoundPackage {
  tariff?: CompanyTariff;
  account?: TariffAccount;
}

/** The package of an account: its end date and its remaining limits. */
@Component({
  selector: 'app-tariff-with-account-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomAlertComponent,
    CustomModalComponent,
    DatePipe,
    FormatAccountNumberPipe,
    IconButtonComponent,
    IfOfferedDirective,
    KeyValueComponent,
    LoadStateComponent,
    PackageLimitComponent,
    PageComponent,
    TariffPriceComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './tariff-with-account-details.component.html',
  styleUrl: './tariffs.scss',
})
export class TariffWithAccountDetailsComponent {
  /** Read at each visit, as a request may have changed the package since the list was shown. */
  readonly reading = new Reading(() => this._find(), {
    show: ({ account, tariff }) => {
      this.selectedTariff = tariff;
      this.account = account;
      // Started after account has been assigned, because _readLimits takes the number and the
      // package from it. Without an account there is nothing to read limits for.
      if (account) this.limits.resume();
    },
  });
  /** If the limits can't be read, the package can still be changed. */
  readonly limits = new Reading(() => this._readLimits(), { show: (limits) => (this.packageLimits = limits) });
  selectedTariff?: CompanyTariff;
  account?: TariffAccount;
  packageLimits?: RkoPackageAccountLimitViewModel;
  showSettingsModal = false;
  showTurnOffAlert = false;

  protected readonly types = DocumentTypes;

  /**
   * Set while a request to leave the package is on its way, so that a second tap doesn't send
   * another one.
   */
  private _isSaving = false;
  /** Identifies the request to leave the package before the bank has given it an id. */
  private _turnOffUuid = guid();
  /** False when the user has left the page while the bank was saving, so that they stay where they are. */
  private _isOpen = true;

  constructor(
    private readonly _tariffs: TariffsService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _rko: RkoService,
    private readonly _modals: IModalService,
    private readonly _routing: RoutingState,
  ) {}

  /**
   * Ionic can keep a page alive and show it again without running the constructor, so the state of
   * a visit is set up here.
   */
  ionViewWillEnter(): void {
    this._isOpen = true;
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this._isOpen = false;
    this.reading.end();
    this.limits.end();
    // A page kept alive would otherwise still have its sheet open when the user returns.
    this.showSettingsModal = this.showTurnOffAlert = false;
  }

  protected get accountId(): string {
    return String(this._route.snapshot.params['id']);
  }

  goBack(): void {
    this._routing.toBack();
  }

  toggleSettingsModal(): void {
    this.showSettingsModal = !this.showSettingsModal;
  }

  protected change(): void {
    // The tariff list takes accountId from the query. While it is set, a package that is still
    // sold opens the order form there, even if other accounts already have it.
    void this._router.navigate(['/cabinet/tariffs'], { queryParams: { accountId: this.account?.Id } });
  }

  protected askToTurnOff(): void {
    this.showSettingsModal = false;
    this.showTurnOffAlert = true;
  }

  /** Creates a claim: the account keeps its package until the claim has been signed. */
  protected turnOff(): void {
    // Without a found account there is no package to leave.
    if (!this.account || this._isSaving) return;
    this._isSaving = true;
    const { Id, Package } = this.account;
    // The options are empty, as nothing new is ordered; the package to leave is named by
    // Package.Id, whereas the limits use Package.PackageId. The finalize clears _isSaving after
    // success and failure alike, so the user can try again.
    this._tariffs
      .save(
        {
          docModule: DocumentModules.rozuvoz,
          docType: DocumentTypes.service_package_request,
          accId: Id,
          actionChoice: PackageActions.off,
          options: [],
          servicePackageIdOld: Package.Id,
        },
        this._turnOffUuid,
      )
      .pipe(finalize(() => (this._isSaving = false)))
      .subscribe({
        next: ({ id }) => {
          // An answer without an id gives no claim to open, so the alert stays and the identifier
          // of the request is kept.
          if (!id) return;
          // This request is finished, so the next one needs an identifier of its own. After a
          // failure the old one stays, and a repeated attempt is sent under the same identifier.
          this._turnOffUuid = guid();
          this.showTurnOffAlert = false;
          const claim = [DocumentModules.rozuvoz, DocumentTypes.service_package_request, id];
          // If the user has left meanwhile, they see the success message but aren't taken to the
          // claim.
          if (this._isOpen) void this._router.navigate(['/cabinet/documents/claim', ...claim]);
          this._modals.showSuccess('Документ сохранен.');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  private _find(): Observable<FoundPackage> {
    const id = this.accountId;
    // Searches just the tariffs that have accounts, first for the tariff holding this id and then
    // for the account within it. An unknown id gives an object with both fields undefined, not an
    // error.
    return this._tariffs.getTariffs().pipe(
      map(({ withAccounts }) => withAccounts.find(({ Accounts }) => Accounts.some((account) => account.Id === id))),
      map((tariff) => ({ tariff, account: tariff?.Accounts.find((one) => one.Id === id) })),
    );
  }

  private _readLimits(): Observable<RkoPackageAccountLimitViewModel> {
    // The non-null assertion relies on the show callback of reading, which sets account before it
    // starts this reading.
    const { Number: number, Package } = this.account!;
    const limits = new RkoPackageAccountLimitViewModel(Package.PackageId, number);
    // getLimitsIds fills the model created above from the answer, and map then emits that model
    // instead of the raw packages.
    return this._rko.getPackageLimits(number).pipe(
      tap((packages) => limits.getLimitsIds(packages)),
      map(() => limits),
    );
  }
}
