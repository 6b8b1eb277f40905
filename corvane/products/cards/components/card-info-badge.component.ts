/*
 * Joins the picture of a card with the actions for its number and code. On start the component
 * asks for the current employee and compares them with the card's holder, which decides
 * canSeeCardInfo. The number and the code are handled by a CardSecrets object that belongs to this
 * one component; it is told to forget them through forget and when the component is destroyed.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { takeUntil } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { HistoryService } from 'corvane/history/history.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { ProductRenameAlertComponent } from 'corvane/products/actions/product-rename-alert.component';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CardService } from '../card.service';
import { CardSecrets } from '../reveal/card-secrets';
import { CardListItemViewModel } from '../view-models/card-list-item.view-model';
import { CardImageMobileComponent } from './card-image-mobile.component';

/**
 * The header of a card's page with its picture and holder, and for the holder also the number and the code. What the page adds stands below
 * the holder.
 */
@Component({
  selector: 'card-info-badge',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardImageMobileComponent, CustomIconComponent, ProductRenameAlertComponent, TranslatePipe],
  templateUrl: './card-info-badge.component.html',
  styleUrl: './card-info-badge.component.scss',
})
export class CardInfoBadgeComponent extends ProductListItemBaseComponent<CardListItemViewModel> implements OnInit, OnDestroy {
  /**
   * Stays false until the employee is known to be the holder, so nothing meant for the holder
   * shows while the request is running.
   */
  canSeeCardInfo = false;
  /** True while the back of the card is shown. */
  cardRotated = false;
  showChangeCardTitleAlert = false;

  protected readonly secrets: CardSecrets;

  /**
   * The inherited class takes its services in an order of its own, which differs from the order
   * here: bankService goes before history in the call to super.
   */
  constructor(
    productAction: ProductActionService,
    productService: ProductService,
    modal: IModalService,
    history: HistoryService,
    bankService: BankService,
    router: Router,
    private readonly _user: UserCorporateBaseService,
    cards: CardService,
    clipboard: ClipboardService,
  ) {
    super(productAction, productService, modal, bankService, history, router);
    // Created here and not injected, so each badge has its own secrets and clearing them doesn't
    // touch another badge.
    this.secrets = new CardSecrets(cards, clipboard, modal);
  }

  ngOnInit(): void {
    this._user
      .getEmployee()
      .pipe(takeUntil(this.unsubscriber$))
      .subscribe({
        // The model is read when the employee arrives. Without a model the result is false, and a
        // model set later is not compared until getEmployee emits again.
        next: (employee) => (this.canSeeCardInfo = Boolean(this.model && CardSecrets.isHolder(this.model, employee))),
        // A failed request is swallowed and canSeeCardInfo keeps its value, which is false if no
        // employee has arrived.
        error: () => undefined,
      });
  }

  /** Clears the number and the code when the user leaves the page, as the card may have another number later. */
  forget(): void {
    this.secrets.forget();
  }

  /**
   * Destroying the component clears the secrets even if the page never called forget. The call to
   * super has to stay, or the inherited cleanup would be skipped.
   */
  override ngOnDestroy(): void {
    this.secrets.forget();
    super.ngOnDestroy();
  }

  /**
   * Only flips the flag for the template; the secrets are left as they are.
   */
  rotateCard(): void {
    this.cardRotated = !this.cardRotated;
  }

  toggleChangeTitleAlert(): void {
    this.showChangeCardTitleAlert = !this.showChangeCardTitleAlert;
  }

  copyCardNumber(): void {
    if (this.model) this.secrets.copy(this.model, 'number');
  }

  /**
   * Like copyCardNumber, does nothing without a model; the second argument tells CardSecrets which
   * value to copy.
   */
  copyCVC(): void {
    if (this.model) this.secrets.copy(this.model, 'cvc');
  }
}
