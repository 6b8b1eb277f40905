/*
 * Offers one menu line that either opens the page for connecting an electronic checkbook or
 * disconnects the one the account has. The account's own HasElectronicCheckbook flag picks the
 * text and the action. Connecting only navigates, while disconnecting sends the action from here,
 * reads the account again and writes the answer into that flag, which switches the line over.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Observable, Subscription, switchMap } from 'rxjs';

import { isRuble } from 'corvane/core/models/money';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';

/** The line of an account's menu that connects the electronic checkbook or takes it away, also where the bank no longer offers it. */
@Component({
  selector: 'account-checkbook',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContainerWithArrowComponent, TranslatePipe, UnlessAwaitedComponent],
  template: `
    @if (canHaveCash && (account.HasElectronicCheckbook || (isOffered | async))) {
      <unless-awaited [types]="claims" [about]="{ of: account.Id }">
        <app-container-with-arrow (click)="account.HasElectronicCheckbook ? disconnect() : connect()">
          {{ (account.HasElectronicCheckbook ? 'Отключить электронный чек' : 'Подключить электронный чек') | translate }}
        </app-container-with-arrow>
      </unless-awaited>
    }
  `,
})
export class AccountCheckbookComponent implements OnDestroy {
  @Input({ required: true }) account!: AccountModel;

  protected readonly claims = [DocumentTypes.electronic_checkbook_request];
  /**
   * The template gets to this after HasElectronicCheckbook has proved false, so an account with a
   * checkbook keeps its line whatever is offered. Before the first value the async pipe gives
   * null, and the line stays hidden.
   */
  protected readonly isOffered: Observable<boolean>;
  private _sending?: Subscription;

  constructor(
    private readonly _actions: ProductActionService,
    private readonly _products: ProductService,
    private readonly _router: Router,
    starts: PossibleStartsService,
  ) {
    // Asks about the same address that connect() opens, so the two must change together.
    this.isOffered = starts.has(pageAddresses.newCheckbook);
  }

  protected get canHaveCash(): boolean {
    const { Currency, IsClosed, Type } = this.account;
    // Number() lets a Type that arrives as a string match the numeric enum.
    return isRuble(Currency) && !IsClosed && Number(Type) === AccountTypes.PAYMENT;
  }

  /**
   * Once the line is gone, the result of a pending disconnection is no longer written to the
   * account.
   */
  ngOnDestroy(): void {
    this._sending?.unsubscribe();
  }

  protected connect(): void {
    void this._router.navigate([pageAddresses.newCheckbook], { queryParams: { accountId: this.account.Id } });
  }

  /** Reads the account again, as only the bank knows whether the checkbook is disconnected now. */
  protected disconnect(): void {
    // A second tap while the first request is pending is dropped, so the action isn't sent twice.
    if (this._sending) return;
    const { account } = this;
    // The account is captured before the request, so the answer goes to the account it was asked
    // for, even if the input has changed meanwhile.
    this._sending = this._actions
      .handleProductAction(account, ProductActionTypes.disable_electronic_checkbook)
      .pipe(
        switchMap(() => {
          this._products.updateProduct(ProductTypes.Account);
          // Runs after the action has emitted, so the flag is read from the state that follows it.
          // If the action fails, this read is skipped.
          return this._products.getProductById(account.Id, ProductTypes.Account);
        }),
        finalize(() => (this._sending = undefined)),
      )
      .subscribe({
        // Changes the object in place, so others that hold the same account see the new flag. A
        // read that yields no account counts as having no checkbook.
        next: (current) => (account.HasElectronicCheckbook = Boolean((current as AccountModel | undefined)?.HasElectronicCheckbook)),
        // The flag stays as it was, and so does the line. Without this handler RxJS would report
        // the failure as an unhandled error.
        error: () => undefined,
      });
  }
}
