import { Directive, Input, OnDestroy, OnInit } from '@angular/core';
import { catchError, debounceTime, EMPTY, filter, merge, Observable, of, startWith, Subject, switchMap, takeUntil } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { watchReliability } from 'corvane/contragent/reliability-watch';
import { RequestSourceComponent } from 'corvane/contragent/request-source-component.enum';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { DeveloperContract } from 'corvane/payment-order/form/developer-contract';
import { PaymentLimitStatus } from 'corvane/payment-order/form/payment-order-form-data';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import type { DeveloperContractDto } from 'corvane/products/core/product-details-requests';
import { ProductService } from 'corvane/products/core/product.service';

const amountTypingTime = 500;

/** The requests to the bank that the payment forms share. */
@Directive()
export abstract class TransferPaymentOrderFormBaseComponent implements OnInit, OnDestroy {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  /** False when the bank's check has found the payee unreliable; true also before the first check. */
  IsContragentValid = true;
  /** The first check is over, or there was nothing to check. */
  IsLoadedContragent = false;
  /** The bank has warned of this payee. */
  isPayeeDoubtful = false;
  paymentLimitHasBeenReached = false;
  choosentAccount?: SelectProductFormControlItemViewModel | null;

  protected readonly ContragentTypes = ContragentTypes;
  private readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly _contragentService: ContragentService,
    protected readonly _productService: ProductService | null,
  ) {}

  ngOnInit(): void {
    this.Model.IsInitialized$.pipe(
      filter((isInitialized) => isInitialized),
      takeUntil(this._destroyed),
    ).subscribe(() => {
      this.watchLimit();
      this.watchAccount();
      this.watchPayee();
      this.readCredits();
    });
  }

  ngOnDestroy(): void {
    this._destroyed.next();
  }

  /** Has the bank check the payee's reliability whenever the requisites change. */
  private watchPayee(): void {
    const { Payee } = this.Model;
    const requisitesChanges = Payee.onChangeRequisites.pipe(
      startWith(Payee.ContragentRequisites),
      switchMap((requisites) => merge(requisites.valueChanges('Inn'), requisites.valueChanges('Kpp'))),
    );
    // The BIC stands below the other requisites, so it is often the last to be typed.
    const bikChanges = this.Model.valueChanges('CorrBankBik').pipe(filter((bik) => bik?.length === 9));
    const changes = merge(requisitesChanges, this.Model.valueChanges('CorrAccNumber'), bikChanges).pipe(startWith(null));
    watchReliability(changes, () => this.checkPayee())
      .pipe(takeUntil(this._destroyed))
      .subscribe((verdict) => {
        this.IsContragentValid = verdict === true;
        this.IsLoadedContragent = true;
        this.isPayeeDoubtful = verdict === false;
      });
  }

  /** Yields undefined when there was nothing to check or no answer. */
  private checkPayee(): Observable<ResponseModel | false | undefined> {
    const { PayeeAccount, ContragentRequisites } = this.Model;
    return this._contragentService.checkContragentBIKInFilials(PayeeAccount.bik).pipe(
      switchMap((answer) => {
        if (!answer || answer.isBranch || !PayeeAccount.checkPossibilityZSK()) return of(undefined);
        const { Inn, Kpp } = ContragentRequisites.ControlsMap;
        const account = this.Model.ControlsMap.CorrAccNumber;
        return this._contragentService.checkContragentRatingInZSK(RequestSourceComponent.TransferPaymentForm, Inn, Kpp, account);
      }),
    );
  }

  /** Without the list of credits the user can only pay with the company's own money. */
  private readCredits(): void {
    this._productService
      ?.getCredits()
      .pipe(
        catchError(() => EMPTY),
        takeUntil(this._destroyed),
      )
      .subscribe((credits) => {
        this.Model.Credit.setCreditSelectItems(credits);
        this.Model.Overdraft.initializeWithOverdrafts(credits);
      });
  }

  private watchLimit(): void {
    this.Model.valueChanges('Amount')
      .pipe(startWith(null), debounceTime(amountTypingTime), takeUntil(this._destroyed))
      .subscribe(() => {
        const amount = this.Model.getFormValue('Amount');
        const { limitStatus, limitBalance = Infinity } = this.Model.paymentLimitInfo ?? {};
        this.paymentLimitHasBeenReached = !!amount && limitStatus === PaymentLimitStatus.Active && amount > limitBalance;
      });
  }

  /** Reads the contracts of a developer's account when such an account is chosen. */
  private watchAccount(): void {
    const { Developer } = this.Model;
    this.Model.valueChanges('AccId')
      .pipe(
        startWith(this.Model.getFormValue('AccId')),
        switchMap((account: SelectProductFormControlItemViewModel | null) => {
          this.choosentAccount = account;
          Developer.followAccount(account?.Number);
          Developer.hasFailed = false;
          return DeveloperContract.isDeveloperAccount(account?.Number) ? this.getContracts(account!.Number!) : of([]);
        }),
        takeUntil(this._destroyed),
      )
      .subscribe((contracts) => Developer.setContracts(contracts));
  }

  private getContracts(accNumber: string): Observable<DeveloperContractDto[]> {
    const { Developer } = this.Model;
    const fail = () => {
      Developer.hasFailed = true;
      return of([]);
    };
    return this._productService?.getDeveloperSettlementAccountContracts(accNumber).pipe(catchError(fail)) ?? of([]);
  }
}
