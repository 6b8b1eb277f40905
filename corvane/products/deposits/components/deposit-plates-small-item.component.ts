/*
 * Shows a deposit as a small plate with its name, balance and term. The name is chosen between the
 * user's alias and the bank's names, and the rename view model supplies the formatted form of an
 * alias. The component passes itself to the plate along with the chosen name.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { RenameExecutorViewModel } from 'corvane/products/actions/rename-executor.view-model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { ProductSmallPlateComponent } from 'corvane/products/products-list/components/product-small-plate.component';

/** A deposit on the main page. */
@Component({
  selector: 'deposit-plate-small-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductSmallPlateComponent, TranslatePipe],
  template: `
    <product-small-plate [plate]="this" [name]="name" [amount]="model?.Balance?.Amount" [currency]="model?.Balance?.Currency">
      @if (model?.getDepositTerm(); as term) {
        <p>{{ term.text | translate: term.params }}</p>
      }
    </product-small-plate>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class DepositPlatesSmallItemComponent extends ProductListItemBaseComponent<ProductListItemViewModel<DepositModel>> {
  /**
   * Passes bankService before history, as the base expects, though they are declared here the
   * other way round.
   */
  constructor(
    productAction: ProductActionService,
    productService: ProductService,
    modal: IModalService,
    history: HistoryService,
    bankService: BankService,
    router: Router,
  ) {
    super(productAction, productService, modal, bankService, history, router);
  }

  /** The user's own name comes first, in guillemets. The bank's often has quotes already, and a user may save it as it is. */
  protected get name(): string {
    // The empty object lets the destructuring work before there is a model. All three are then
    // undefined and the name is ''.
    const { Alias, DepositName, Info } = this.model?.Model ?? {};
    // An alias equal to the bank's name doesn't count as the user's own. With DepositName 'Рост',
    // the alias 'Рост' gives plain 'Рост', while 'Отпуск' gives FormattedTitle. The assertion
    // requires that renameModel exists whenever such an alias does.
    return Alias && Alias !== (DepositName || Info) ? this.renameModel!.FormattedTitle : this.depositName;
  }

  /**
   * The name without added quotes. Empty strings are skipped like missing values, so Info is used
   * only when both other names are empty.
   */
  get depositName(): string {
    const { DepositName, Alias, Info } = this.model?.Model ?? {};
    return DepositName || Alias || Info || '';
  }

  /**
   * The cast relies on this component being given deposits only. Renaming starts from the alias,
   * or from the bank's name if there is none. Info isn't offered as a starting name.
   */
  override createRenameViewModel(product: ProductBaseModel): RenameExecutorViewModel {
    const { Id, Title, Alias, DepositName } = product as DepositModel;
    return new RenameExecutorViewModel(Id, Title, Alias || DepositName, { withoutPen: true, withQuotes: true });
  }
}
