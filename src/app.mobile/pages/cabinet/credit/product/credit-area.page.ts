import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, Subscription } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditContainerService, FoundCredit } from 'corvane/products/credits/credit-container.service';

/** A page about something that the company has borrowed, which its address names. It reads anew whenever the user comes to it. */
@Directive()
export abstract class LoanPage<TFound> {
  failureText = '';
  /** There never was such a credit, or there is none any more. */
  isGone = false;

  readonly goneText = 'Этого кредита у компании больше нет';
  /** What the page asks for: a later question ends it. */
  protected _reading = new Subscription();
  private _changes?: Subscription;
  private readonly _known = keepForCompany(() => false);

  constructor(
    protected readonly _credits: CreditContainerService,
    protected readonly _products: ProductService,
    protected readonly _route: ActivatedRoute,
    protected readonly _router: Router,
  ) {}

  /** What the page shows is not the former company's. */
  get isKnown(): boolean {
    return this._known.value;
  }

  protected get id(): string {
    return this._route.snapshot.params['id'];
  }

  protected abstract find(id: string): Observable<TFound | undefined>;
  protected abstract show(found: TFound): void;

  ionViewWillEnter(): void {
    this._changes = this._products.onProductChange().subscribe(() => this.read());
    this.read();
  }

  ionViewWillLeave(): void {
    this._changes?.unsubscribe();
    this._reading.unsubscribe();
  }

  read(): void {
    this.failureText = '';
    this._reading.unsubscribe();
    this._reading = new Subscription();
    const reading = this.find(this.id).subscribe({
      next: (found) => {
        this.isGone = !found;
        this._known.value = true;
        if (found) this.show(found);
      },
      error: () => (this.failureText = 'Не удалось загрузить кредит'),
    });
    this._reading.add(reading);
  }

  /** What only completes the page: without it the rest stands. */
  protected _add<T>(source: Observable<T>, show: (found: T) => void): void {
    this._reading.add(source.subscribe({ next: show, error: () => undefined }));
  }
}

/** A page about a credit, a tranche or an overdraft. */
@Directive()
export abstract class CreditAreaPage extends LoanPage<FoundCredit> {
  protected find(id: string): Observable<FoundCredit | undefined> {
    return this._credits.init(id);
  }

  protected open(...path: string[]): void {
    void this._router.navigate(['/cabinet/credit', this.id, ...path]);
  }
}

/** A page about a credit line. */
@Directive()
export abstract class CreditLineAreaPage extends LoanPage<CreditLineModel> {
  protected find(id: string): Observable<CreditLineModel | undefined> {
    return this._credits.getLine(id);
  }

  protected open(...path: string[]): void {
    void this._router.navigate(['/cabinet/credit/details-line', this.id, ...path]);
  }
}
