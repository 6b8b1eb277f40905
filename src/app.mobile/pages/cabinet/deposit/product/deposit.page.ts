/*
 * Shows one deposit and handles its actions: requisites, sharing, copying, renaming and topping
 * up. `show` derives the view model, the rights and the awaited opening from the deposit, and the
 * getters and handlers read these fields afterwards. Sharing and copying use the same text.
 * Renaming runs through an alert with its own text control, which is closed after the service has
 * accepted the name and stays open after a failure.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { SharingService } from 'corvane/mobile/file-share/native/sharing.service';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { getRequisitesText } from 'corvane/products/core/requisites-text';
import { DepositInfoBadgeComponent } from 'corvane/products/deposits/components/deposit-info-badge.component';
import { DepositDetailsViewModel } from 'corvane/products/deposits/details/deposit-details.view-model';
import { DepositRights, getDepositRights } from 'corvane/products/deposits/details/deposit-rights';
import { AwaitedOpening, getAwaitedOpening } from 'corvane/products/deposits/details/deposit-top-up';
import { personalDepositCodes } from 'corvane/products/deposits/enums/personal-deposit-codes';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PictureButtonsComponent } from 'src/app.mobile/shared/picture-buttons/picture-buttons.component';
import { pageAddresses } from '../../page-addresses';
import { IfOfferedDirective } from '../../payments/if-offered.directive';
import { DepositProductPage } from './deposit-product.page';

/**
 * The limit for a new name in characters, given to the text control as `maxLength`.
 */
const longestName = 255;

/** A deposit of the company with its actions. */
@Component({
  selector: 'deposit-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomAlertComponent,
    DepositInfoBadgeComponent,
    IfOfferedDirective,
    NotificationAlertComponent,
    PageComponent,
    PictureButtonsComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './deposit.page.html',
  styleUrl: './deposit.page.scss',
})
export class DepositPage extends DepositProductPage {
  /**
   * Undefined until `show` has run, so code that may run earlier reads it with optional chaining.
   */
  Product?: DepositDetailsViewModel;
  showEditDepositNameAlert = false;

  /**
   * The first argument of each button is also a case in `actionClick` and a key in `icons`, so a
   * new or renamed action has to be changed in all three places.
   */
  protected readonly actions = [
    new ButtonViewModel('requisites', 'Реквизиты', 1),
    new ButtonViewModel('share', 'Поделиться', 2),
    new ButtonViewModel('copy', 'Копировать', 3),
    new ButtonViewModel('edit', 'Название', 4),
  ];
  protected readonly types = DocumentTypes;
  protected readonly icons = { requisites: 'documents', share: 'share', copy: 'copy', edit: 'edit' };
  protected rights?: DepositRights;
  /** The claim for this new deposit, while the bank still waits for the money. */
  protected opening?: AwaitedOpening;
  /**
   * Stands in until the first toggle of the alert builds a control with the current title, so the
   * field is never undefined.
   */
  protected name = new TextFormControlViewModel('depositName', '');

  /**
   * True while a request for renaming runs, which keeps a second submit from sending another one.
   */
  private _isRenaming = false;

  constructor(
    private readonly _modals: IModalService,
    private readonly _sharing: SharingService,
    private readonly _clipboard: ClipboardService,
  ) {
    super();
  }

  /**
   * Decided by the product code alone, which is looked up in a shared list.
   */
  protected get isPersonal(): boolean {
    return personalDepositCodes.includes(this.Product?.Model.ProductCode ?? '');
  }

  /** The form for transfers between own accounts only takes rubles. */
  protected get canTopUp(): boolean {
    // False as long as `show` hasn't set the rights.
    return Boolean(this.rights?.canTopUp);
  }

  /**
   * An action without a case does nothing. Copying and sharing build the text at the moment of the
   * click, and sharing only reports a failure, not a success.
   */
  actionClick(action: string): void {
    switch (action) {
      case 'requisites':
        return this.open('requisites');
      case 'edit':
        return this.toggleEditDepositNameAlert();
      case 'copy':
        return void this._clipboard.copyToClipboard(this._getRequisites());
      case 'share':
        this._sharing
          .shareText(this._getRequisites())
          .subscribe({ error: () => this._modals.showError('Не удалось поделиться реквизитами') });
    }
  }

  /**
   * Builds a new control on opening and on closing alike. Text left from a cancelled edit is
   * thereby dropped, and the field starts again from the title of the product.
   */
  toggleEditDepositNameAlert(): void {
    this.showEditDepositNameAlert = !this.showEditDepositNameAlert;
    this.name = new TextFormControlViewModel('depositName', this.Product?.Title, { label: 'Название депозита', maxLength: longestName });
  }

  /**
   * Spaces around the name are cut off, so " Reserve " is sent as "Reserve". Without a loaded
   * deposit, or while an earlier renaming runs, the call is ignored.
   */
  editDepositTitle(text: string): void {
    const deposit = this.Product?.Model;
    if (!deposit || this._isRenaming) return;
    this._isRenaming = true;
    // `finalize` clears the flag on success and on failure. Without it, one failed request would
    // block renaming until the page is created anew.
    this._products
      .changeAlias(deposit.Id, text.trim(), ProductTypes.Deposit)
      .pipe(finalize(() => (this._isRenaming = false)))
      .subscribe({
        // Set to false directly, because a toggle would open the alert again if the user had
        // closed it while the request ran.
        next: () => {
          this.showEditDepositNameAlert = false;
          this._modals.showSuccess('Название изменено');
        },
        // The alert and its control are left as they are, so the typed name is still there for
        // another try.
        error: (failure) => this._modals.showError(failure),
      });
  }

  /**
   * Sets all three fields from the same deposit, so the rights and the awaited opening fit the
   * product on the page even if it is called again.
   */
  protected override show(deposit: DepositModel): void {
    this.Product = new DepositDetailsViewModel(deposit);
    this.rights = getDepositRights(deposit);
    this.opening = getAwaitedOpening(deposit);
  }

  /**
   * The ruble sign is part of the text, so the amount has to be in rubles.
   */
  protected describeOpening({ amount, until }: AwaitedOpening): string {
    return `Внесите ${numberSeparator(amount)} ₽ до ${formatDateTostring(until)}, иначе банк закроет депозит`;
  }

  /**
   * Needs a loaded product, since the assertion skips the check. The two forms take the deposit's
   * id under different names, `tgtId` and `corrAccId`. Only the form for own transfers also gets
   * the awaited amount. If no opening is awaited the amount is undefined, and the router leaves
   * such a parameter out of the address.
   */
  protected topUp(): void {
    const { Id, IsCurrency } = this.Product!;
    const amount = this.opening?.amount;
    // Other currencies are transferred by the form for currency payments.
    if (IsCurrency) void this._router.navigate([pageAddresses.currencyPayment], { queryParams: { tgtId: Id } });
    else void this._router.navigate([pageAddresses.ownTransfer], { queryParams: { corrAccId: Id, amount } });
  }

  /**
   * Turns the requisites into pairs of title and value for the shared text builder. Without a
   * product the list of pairs is empty.
   */
  private _getRequisites(): string {
    return getRequisitesText((this.Product?.Requisites ?? []).map(({ Title, Value }) => [Title, Value]));
  }
}
