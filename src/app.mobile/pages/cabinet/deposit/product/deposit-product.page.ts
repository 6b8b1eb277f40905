import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Subscription } from 'rxjs';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';

/** A page about a deposit of the company, which its address names. It reads anew whenever the user comes to it. */
@Directive()
export abstract class DepositProductPage {
  failureText = '';
  /** The deposit has been closed, or was never there. */
  isGone = false;

  protected readonly goneText = 'Этого депозита у компании больше нет';
  /** What the page asks for: a later question ends it. */
  protected _reading = new Subscription();
  private _changes?: Subscription;

  constructor(
    protected readonly _products: ProductService,
    protected readonly _route: ActivatedRoute,
    protected readonly _router: Router,
  ) {}

  protected abstract show(deposit: DepositModel): void;

  ionViewWillEnter(): void {
    this._changes = this._products.onProductChange().subscribe(() => this.read());
    this.read();
  }

  ionViewWillLeave(): void {
    this._changes?.unsubscribe();
    this._reading.unsubscribe();
  }

  read(): void {
    const { id } = this._route.snapshot.params;
    this.failureText = '';
    this._reading.unsubscribe();
    this._reading = new Subscription();
    const reading = this._products.getProductById(id, ProductTypes.Deposit).subscribe({
      next: (deposit) => {
        this.isGone = !(deposit instanceof DepositModel);
        if (deposit instanceof DepositModel) this.show(deposit);
      },
      error: () => (this.failureText = 'Не удалось загрузить депозит'),
    });
    this._reading.add(reading);
  }

  protected open(...path: string[]): void {
    void this._router.navigate(['/cabinet/deposit', this._route.snapshot.params['id'], ...path]);
  }
}
