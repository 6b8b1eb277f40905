/*
 * Lets the user edit a product's name in an alert and sends it with changeAlias. Setting the
 * product fills the text field, the confirm button leads to rename, and close is emitted after a
 * successful save or when the alert itself closes. The component doesn't hide itself; the parent
 * has to react to close.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';

const longestName = 255;

/** Asks for the user's own name of a product and saves it at the bank. The page shows and hides this component. */
@Component({
  selector: 'product-rename-alert',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <app-custom-alert
      [confirmButtonText]="'Сохранить' | translate"
      [cancelButtonText]="'Отмена' | translate"
      (close)="close.emit()"
      (confirm)="rename()"
    >
      <text-control [model]="name" />
    </app-custom-alert>
  `,
})
export class ProductRenameAlertComponent implements OnDestroy {
  @Input() label = 'Название';
  @Output() readonly close = new EventEmitter<void>();

  protected name = new TextFormControlViewModel('productName', '');
  private _product!: ProductBaseModel;
  private _renaming?: Subscription;

  constructor(
    private readonly _products: ProductService,
    private readonly _modals: IModalService,
  ) {}

  @Input({ required: true }) set product(product: ProductBaseModel) {
    // A newly set product builds a new control, so text typed before is lost. The label is read at
    // this moment: one that is set after the product doesn't reach the field.
    this._product = product;
    this.name = new TextFormControlViewModel('productName', product.Alias || product.Title, { label: this.label, maxLength: longestName });
  }

  ngOnDestroy(): void {
    // No message and no close follow from a request that is still running when the component goes.
    this._renaming?.unsubscribe();
  }

  protected rename(): void {
    // A second tap on the confirm button during a request is ignored. finalize clears the field
    // after success and failure alike, so a failed rename can be tried again.
    if (this._renaming) return;
    const { Id, ProductType } = this._product;
    this._renaming = this._products
      .changeAlias(Id, String(this.name.CurrentValue ?? '').trim(), ProductType)
      .pipe(finalize(() => (this._renaming = undefined)))
      .subscribe({
        next: () => {
          this._modals.showSuccess('Название изменено');
          this.close.emit();
        },
        error: (failure) => this._modals.showError(failure),
      });
  }
}
