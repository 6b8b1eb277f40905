/*
 * Turns a chosen product action into a page change, a message, a copied text or a claim. The
 * inherited handleProductAction picks the method and subscribes to the stream it returns, if there
 * is one. Methods that navigate return nothing, so their action counts as ended at once, without
 * waiting for the router. Selecting, blocking and unblocking a card lead to changeCard, which also
 * serves the actions that only cards have.
 */
import { Injectable, Optional } from '@angular/core';
import { Router } from '@angular/router';
import { EMPTY, from, isObservable, map, Observable, of, tap } from 'rxjs';

import { ElectronicCheckbookActionType } from 'corvane/claims/electronic-checkbook/data/enums/electronic-checkbook-action-type.enum';
import { ElectronicCheckbookCreateFormManagerService } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create-form-manager.service';
import { ElectronicCheckbookCreateViewModel } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { sendClaim } from 'corvane/document/form/send-claim';
import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductActionTypes } from './product-action-types.enum';
import { ProductActionService, ProductInfo } from './product-action.service';
import { productSegments } from './product-segments';

const { BlockCard, CloseCard, SetLimitsCard, UnblockCard } = ProductAction;
/**
 * Typed as string[] because changeCard looks up a plain string, which includes() on an array of
 * the enum type would refuse.
 */
const withForm: string[] = [BlockCard, CloseCard, SetLimitsCard, UnblockCard];

/** The product actions of the mobile app. */
@Injectable({ providedIn: 'root' })
export class AppProductActionService extends ProductActionService {
  constructor(
    private readonly _router: Router,
    productService: ProductService,
    private readonly _modal: IModalService,
    /** Only provided inside the cabinet, where documents are signed. */
    @Optional() private readonly _checkbook: ElectronicCheckbookCreateFormManagerService | null,
    private readonly _clipboard: ClipboardService,
  ) {
    super(productService);
  }

  selectProduct(product: ProductBaseModel): void {
    // The path of a card also needs the id of its account, so cards don't use the segments below.
    if (product instanceof CardModel) return void this.changeCard(product, ProductActionTypes.select);
    const { Id, ProductType } = product;
    const segment = productSegments[ProductType];
    // For a product type without a segment nothing happens.
    if (!segment) return;
    // A credit line has one more step in its path: with the id 42 it is
    // /cabinet/credit/details-line/42.
    const details = ProductType === ProductTypes.CreditLine ? ['details-line'] : [];
    void this._router.navigate(['/cabinet', segment, ...details, Id]);
  }

  openCreditPage({ Id }: ProductBaseModel, page: 'schedule' | 'about'): void {
    void this._router.navigate(['/cabinet/credit', Id, page]);
  }

  createCard(_product?: ProductBaseModel | null): void {
    void this._router.navigate(['/cabinet/cards']);
  }

  /** A card that the bank has blocked can't be unblocked. Other blocks are set and lifted by a claim on the card's page. */
  toggleBlock(product: ProductBaseModel, block: boolean): void {
    // Other products are passed over without a message. The check also gives changeCard the
    // CardModel that it requires.
    if (!(product instanceof CardModel)) return;
    if (product.Status === ProductStatusType.BLOCK) this._modal.showInfo('Карта не может быть разблокирована.');
    else void this.changeCard(product, block ? ProductAction.BlockCard : ProductAction.UnblockCard);
  }

  copyInterRequisites(productInfo?: ProductInfo): Observable<unknown> {
    // Nothing is read or joined yet, as this happens only when text is subscribed to.
    const text = this.getInterRequisites(productInfo).pipe(map((lines) => lines.join('\r\n')));
    // The two branches start at different times. Requisites that are still to come go to
    // copyWhenKnown during this call, while known ones are copied on subscription, so a caller
    // that ignores the returned stream copies nothing.
    if (isObservable(productInfo)) return from(this._clipboard.copyWhenKnown(text));
    return text.pipe(tap((known) => this._clipboard.copyToClipboard(known)));
  }

  getInterRequisites(productInfo?: ProductInfo): Observable<string[]> {
    // Null and undefined become an empty list, so the copy is then tried with an empty text.
    return isObservable(productInfo) ? productInfo : of(productInfo ?? []);
  }

  /** Sends the claim at once, without a form. */
  disableElectronicCheckbook(accId: string): Observable<unknown> {
    const checkbook = this._checkbook;
    // EMPTY completes without a value, so the stream of handleProductAction still ends.
    if (!checkbook) return EMPTY;
    return sendClaim(checkbook, this._modal, new ElectronicCheckbookCreateViewModel(ElectronicCheckbookActionType.DELETE), { accId });
  }

  /** Opens the form of the action, or the card's page if the action has none. */
  protected override changeCard(card: CardModel, action: string): void {
    // The two payment pages belong to the operations and not to the card, so the card travels in
    // the query parameters: by its id here, by its number for payLoan.
    if (action === ProductAction.CARD_B2C_TRANSFER) {
      void this._router.navigate(['/cabinet/operations/b2c'], { queryParams: { cardId: card.Id } });
    } else if (action === ProductActionTypes.payLoan) {
      const queryParams = { tgtNumber: card.Number, amount: card.NextPaymentAmount };
      void this._router.navigate(['/cabinet/operations/my-accounts'], { queryParams });
    } else {
      // For card 42 of account 7, "select" leads to /cabinet/account/7/card/42. An action from
      // withForm adds "claims" and its own name to that path.
      const form = withForm.includes(action) ? ['claims', action] : [];
      void this._router.navigate(['/cabinet/account', card.AccountId, 'card', card.Id, ...form]);
    }
  }
}
