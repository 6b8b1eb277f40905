/*
 * Reads the deposit and the directory of banks, lets the page read data of its own, and then shows
 * a claim for that deposit. The steps run in the order begin, initialize, prepare, initModel, and
 * later ones rely on what earlier ones stored: createForm needs both product and _banks.
 * Subclasses supply the type of claim and the texts, and hook in at prepare, initModel or
 * createForm. Destroying the page cancels a reading that is still under way.
 */
import { Directive, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, forkJoin, map, Observable, of, Subject, switchMap, takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { BankService } from 'corvane/contragent/bank.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { DepositReturnFormViewModel } from 'corvane/products/deposits/claims/deposit-return-form.view-model';
import { DepositFormManagerService } from 'corvane/products/deposits/deposit-form-manager.service';
import { DepositDetailsViewModel } from 'corvane/products/deposits/details/deposit-details.view-model';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/** A claim about an existing deposit. Each page has its own type of claim and its own texts. */
@Directive()
export abstract class DepositActionsBasePage extends DocumentFormPage<DepositReturnFormViewModel> implements OnDestroy {
  docType!: DocumentTypes;
  headerText = '';
  submitButtonText = '';
  successMessage = '';
  /** A notice that the page shows above the form. */
  note = '';
  product?: DepositDetailsViewModel;

  protected readonly destroy$ = new Subject<void>();
  protected _banks: BankRuModel[] = [];

  constructor(
    protected readonly _products: ProductService,
    protected readonly _router: Router,
    private readonly _bankService: BankService,
    formManager: DepositFormManagerService,
  ) {
    super(formManager);
  }

  protected get _accounts$(): Observable<AccountModel[]> {
    return this._products.getList().pipe(map(({ Accounts }) => Accounts));
  }

  override begin(): void {
    // The text is copied here because the field initialisers of a subclass run after those of this
    // class, so an initialiser here would still see the empty string.
    this.notices.sent = this.successMessage;
    this.initialize();
  }

  override ngOnDestroy(): void {
    // A value has to be emitted before completion: takeUntil reacts to values of its notifier, and
    // complete alone would leave the reading running.
    this.destroy$.next();
    this.destroy$.complete();
    super.ngOnDestroy();
  }

  override initialize(): void {
    // Clears the message of an earlier attempt before reading again.
    this.failure = '';
    // The joined result comes only when both requests have completed, and an error in either would
    // fail the whole. The directory's error therefore becomes an empty list, while an error about
    // the deposit goes through to fail.
    forkJoin([
      this._products.getProductById(this._route.snapshot.params['id'], ProductTypes.Deposit),
      // Without the directory the bank checks the BIC itself.
      this._bankService.getBanksRu().pipe(catchError(() => of([]))),
    ])
      .pipe(
        switchMap(([deposit, banks]) => {
          // Stored before the form is built, as createForm hands the list to it.
          this._banks = banks;
          // The result of prepare is dropped and the deposit passed on in its place. Anything but
          // a DepositModel becomes undefined, which the subscriber turns into the message that the
          // deposit is gone.
          return deposit instanceof DepositModel ? this.prepare(deposit).pipe(map(() => deposit)) : of(undefined);
        }),
        takeUntil(this.destroy$),
      )
      .subscribe({
        next: (deposit) => {
          if (deposit) this.initModel(new DepositDetailsViewModel(deposit));
          else this.failure = 'Этого депозита у компании больше нет';
        },
        error: (error) => this.fail(ErrorModel.safeCast(error)),
      });
  }

  /** Reads additional data about the deposit for the page. */
  protected prepare(_deposit: DepositModel): Observable<unknown> {
    // An override has to emit one value even if it has nothing to give: initialize goes on only
    // when a value arrives, and a second one would run initModel again.
    return of(undefined);
  }

  initModel(product: DepositDetailsViewModel): void {
    // Set before resume, so the product is known even when no new form is made.
    this.product = product;
    if (this.resume()) return;
    const form = this.createForm();
    form.setSubmitButton(this.submitButtonText);
    this.show(form);
  }

  protected createForm(): DepositReturnFormViewModel {
    // The product is taken as present, so initModel must have stored it; an earlier call would
    // throw.
    return new DepositReturnFormViewModel(this.docType, this._accounts$, this.product!.Model, this._banks);
  }

  /** The bank may have carried out the claim at once, so the products are read again. */
  protected override followUp(_model: DepositReturnFormViewModel, outcome: DocumentOutcome): void {
    // Other outcomes, such as 'saved', leave the products as they were read.
    if (outcome === 'sent') this._products.updateAllKinds();
  }
}
