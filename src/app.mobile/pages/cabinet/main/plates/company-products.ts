import { catchError, merge, Observable, of, switchMap } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';

/** A kind is undefined until the bank has answered. */
export interface CompanyProducts {
  accounts?: AccountModel[];
  deposits?: DepositModel[];
  credits?: CreditModel[];
  creditLines?: CreditLineModel[];
}

export type ProductKind = keyof CompanyProducts;

export type KindAnswer = { [Kind in ProductKind]: { kind: Kind; products?: NonNullable<CompanyProducts[Kind]> } }[ProductKind];

/**
 * Yields each kind of products as soon as it has come: a joined request would wait for the slowest kind and fail with any of them. An
 * answer without products means that this kind couldn't be read.
 */
export function readByKind(service: ProductService): Observable<KindAnswer> {
  const catchErrors = false; // `read` handles the errors, to know which kind has failed
  const withBlocked = true; // their money still belongs to the company
  const read = <Kind extends ProductKind>(
    kind: Kind,
    list: Observable<NonNullable<CompanyProducts[Kind]> | null>,
  ): Observable<KindAnswer> =>
    list.pipe(
      switchMap((products) => {
        const answer = { kind, products: products ?? [] } as KindAnswer;
        return service.setProductsData(answer.products as ProductBaseModel[]).pipe(
          catchError(() => of(null)),
          switchMap(() => of(answer)),
        );
      }),
      catchError(() => of({ kind } as KindAnswer)),
    );
  const offered = <T>(kind: ProductTypes, list: () => Observable<T[]>) => (service.isOffered(kind) ? list() : of([]));
  return merge(
    read(
      'accounts',
      offered(ProductTypes.Account, () => service.getAccounts({ catchErrors, withBlocked })),
    ),
    read(
      'deposits',
      offered(ProductTypes.Deposit, () => service.getDeposits({ catchErrors, withBlocked })),
    ),
    read(
      'credits',
      offered(ProductTypes.Credit, () => service.getCredits({ catchErrors })),
    ),
    read('creditLines', service.getCreditLines({ catchErrors })),
  );
}
