import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Observable } from 'rxjs';

import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditContainerService, FoundCredit } from 'corvane/products/credits/credit-container.service';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about a credit, a tranche, an overdraft or a credit line. Its template stands in `<loan-frame>`. */
@Directive()
export abstract class LoanPage<TFound> extends RecordPage<TFound> {
  protected readonly _credits = inject(CreditContainerService);
  protected readonly _products = inject(ProductService);
  protected readonly _router = inject(Router);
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
