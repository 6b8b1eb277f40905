/*
 * Lets the user order a service package for an account, with a period and extra options. The form
 * is created first; then the tariff's variants and the accounts are read together and written into
 * it, and after that the options of the chosen variant are read. The form model holds the user's
 * choices, while TariffsService finds the package an account already has, which decides whether a
 * request is worth sending. Saving leads on to the page of the new claim.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map, Observable, of, tap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { RkoPackageAccountModel } from 'corvane/rko/rko-package-account.model';
import { RkoTariffModel } from 'corvane/rko/rko-tariff.model';
import { TariffFormViewModel } from 'corvane/rko/tariff-form.view-model';
import { TariffsService } from 'corvane/rko/tariffs.service';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PackageOptionComponent } from './package-option.component';

/** The request for a package. It creates a claim, which is signed on its own page. */
@Component({
  selector: 'app-tariff-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    CustomButtonComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    LoadStateComponent,
    MoneyComponent,
    NotificationAlertComponent,
    PackageOptionComponent,
    PageComponent,
    SelectProductFormControlComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './tariff-form.component.html',
  styleUrl: './tariff-form.component.scss',
})
export class TariffFormComponent extends KeptFormPage<TariffFormViewModel> {
  /**
   * When no variant matches the id in the route, the tariff is undefined and no options are
   * requested.
   */
  readonly reading = new Reading(() => this._find(), { isFixed: true, show: (tariff) => tariff && this._offerOptions() });
  /** The options of the chosen variant. */
  readonly options = new Reading(() => (this.form.variant ? this._tariffs.getOptions(this.form.variant) : of([])), {
    isFixed: true,
    // Without a chosen variant the reader emits an empty list, so the form gets no options instead
    // of a request without a variant.
    show: (options) => this.form.setVariantOptions(options),
  });

  protected readonly types = [DocumentTypes.service_package_request];

  constructor(
    private readonly _tariffs: TariffsService,
    private readonly _route: ActivatedRoute,
  ) {
    super();
  }

  /** Always defined, as the form is created when the page opens. */
  get form(): TariffFormViewModel {
    return this.Model!;
  }

  /** The tariff that the route names. */
  get tariff(): RkoTariffModel | undefined {
    return this.reading.value;
  }

  get canSave(): boolean {
    // Needs tariffOptions to be set, so a form that hasn't received its options can't be sent,
    // even if its fields are valid.
    return this.form.Form.valid && !!this.form.tariffOptions && !this.form.isUnderWay && !this.isServed;
  }

  /** The account already has this package and no new option is chosen, so the bank would refuse the request. */
  get isServed(): boolean {
    // Having the package already doesn't block the request by itself: one newly chosen option is
    // enough to make it worth sending.
    return this.form.isPresent(this._record) && !this.form.chosenOptions.length;
  }

  override begin(): void {
    // Must come before the reading, because _find and _offerAccounts write into the form.
    this.open(() => new TariffFormViewModel());
    this.reading.read();
  }

  selectPeriod(index: number): void {
    this.form.selectPeriod(index);
    // Comes after the change of period, as the options are requested for form.variant. The options
    // loaded before belong to the previous variant.
    this.options.readAnew();
  }

  protected isPresent(variant: RkoTariffModel): boolean {
    return this.form.isPresent(this._record, variant);
  }

  private get _record(): RkoPackageAccountModel | undefined {
    // Looked up at each access, so it follows the account that is chosen in the form at that
    // moment.
    return this._tariffs.findPackage(this.form.accountId ?? '');
  }

  save(): void {
    const { form } = this;
    if (!this.canSave) return;
    // After a failure the accounts are read again, as this one may have got another package meanwhile.
    const lookAgain = () => this._tariffs.getAccounts().subscribe({ error: () => undefined });
    // The account's present package goes into the request data. The tap starts lookAgain beside
    // the failure, which still reaches saveRecord; an error of lookAgain itself is dropped.
    const saving = this._tariffs.save(form.getRequestData(this._record), form.clientUuid).pipe(tap({ error: lookAgain }));
    const claims = ['/cabinet/documents/claim', DocumentModules.rozuvoz, DocumentTypes.service_package_request];
    // The id of the saved claim becomes the last part of the address, after the module and the
    // document type.
    this.saveRecord(form, saving, 'Документ сохранен.', ({ id }) => this._ending.goOn(this._page, [...claims, id]));
  }

  /** A kept form keeps its variant. */
  private _offerOptions(): void {
    // A form with options has been filled before; selecting period 0 would overwrite the variant
    // the user had chosen. A new form starts with the first period.
    if (this.form.tariffOptions) this.options.read();
    else this.selectPeriod(0);
  }

  private _find(): Observable<RkoTariffModel | undefined> {
    const id = String(this._route.snapshot.params['id']);
    // Both answers are needed: forkJoin emits once the two requests have completed, and if either
    // fails, the whole reading fails.
    return forkJoin([this._tariffs.getVariants(id), this._tariffs.getAccounts()]).pipe(
      map(([variants, accounts]) => {
        // Set before the accounts are offered, since _offerAccounts compares each account's
        // package with these variants.
        this.form.tariffVariants = variants;
        this._offerAccounts(accounts);
        // Both sides are compared as strings, because a route parameter is a string whatever the
        // type of Id.
        return variants.find(({ Id }) => String(Id) === id);
      }),
    );
  }

  /** If no account was chosen before, proposes the first one that doesn't have the package yet. */
  private _offerAccounts(accounts: AccountModel[]): void {
    // An account counts as served if it has any variant of this tariff, not just the one for the
    // chosen period.
    const isServed = ({ Id }: AccountModel) =>
      this.form.tariffVariants.some((variant) => this.form.isPresent(this._tariffs.findPackage(Id), variant));
    const other = accounts.find((account) => !isServed(account));
    // The order is the account already in the form, then the one the user came from, then the
    // first without the package. If A has the package and B doesn't, B is proposed when nothing
    // was chosen; if both have it, nothing is.
    this.form.setAccounts(accounts, this.form.accountId ?? this._tariffs.selectedAccountId ?? other?.Id);
  }
}
