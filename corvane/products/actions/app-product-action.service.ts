import { Injectable, Optional } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, map, Observable, of, switchMap, tap } from 'rxjs';

import { ElectronicCheckbookActionType } from 'corvane/claims/electronic-checkbook/data/enums/electronic-checkbook-action-type.enum';
import { ElectronicCheckbookCreateFormManagerService } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create-form-manager.service';
import { ElectronicCheckbookCreateViewModel } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { copyToClipboard } from 'corvane/core/utils/clipboard.utils';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductActionService } from './product-action.service';
import { productSegments } from './product-segments';

/** The product actions of the mobile app. */
@Injectable({ providedIn: 'root' })
export class AppProductActionService extends ProductActionService {
  override readonly WithoutCardOrder = true;

  constructor(
    private readonly _router: Router,
    productService: ProductService,
    private readonly _modal: IModalService,
    /** Only the cabinet has documents signed. */
    @Optional() private readonly _checkbook: ElectronicCheckbookCreateFormManagerService | null,
  ) {
    super(productService);
  }

  selectProduct({ Id, ProductType }: ProductBaseModel): void {
    const segment = productSegments[ProductType];
    if (!segment) return;
    const details = ProductType === ProductTypes.CreditLine ? ['details-line'] : [];
    void this._router.navigate(['/cabinet', segment, ...details, Id]);
  }

  createCard(_product?: ProductBaseModel | null): void {}

  /** A card that the bank has blocked stays so; all other blocks are claims on the card's page. */
  toggleBlock(product: ProductBaseModel, _block: boolean): void {
    if (product instanceof CardModel && product.Status === ProductStatusType.BLOCK)
      this._modal.showInfo('Карта не может быть разблокирована.');
  }

  copyInterRequisites(productInfo?: string[] | null): Observable<unknown> {
    return this.getInterRequisites(productInfo).pipe(
      tap((lines) => {
        if (copyToClipboard(lines.join('\r\n'))) this._modal.showSuccess('Скопировано в буфер обмена');
        else this._modal.showError('Не удалось скопировать в буфер обмена');
      }),
    );
  }

  getInterRequisites(productInfo?: string[] | null): Observable<string[]> {
    return of(productInfo ?? []);
  }

  /** Sends the claim at once, without a form. */
  disableElectronicCheckbook(accId: string): Observable<unknown> {
    const checkbook = this._checkbook;
    if (!checkbook) return EMPTY;
    const claim = new ElectronicCheckbookCreateViewModel(ElectronicCheckbookActionType.DELETE);
    return checkbook.initialize(claim, { accId }).pipe(
      switchMap((viewModel) => checkbook.applyAction(viewModel, 'save_and_sign')),
      map(() => this._modal.showSuccess(checkbook.successOrderMessage)),
      catchError((error) => {
        this._modal.showError(error);
        return EMPTY;
      }),
    );
  }
}
