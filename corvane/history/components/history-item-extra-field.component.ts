/*
 * Turns an id from a document into a text for the user. Each change of an input starts a new
 * search, which looks among accounts, service packages or kinds of signature, depending on the
 * option that is set. Until it answers, value is undefined and the loader is shown; afterwards it
 * is a text, if need be the one for missing data. Files are left to a component of their own.
 */
import { ChangeDetectionStrategy, Component, Input, OnChanges, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, of, Subscription, switchMap } from 'rxjs';

import { AccessControlService } from 'corvane/access-control/access-control.service';
import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import type { LoadExtraOptions } from 'corvane/history/view-models/history-item-detail-row.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { RkoService } from 'corvane/rko/rko.service';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { HistoryItemFileLinksComponent } from './history-item-file-links.component';

/**
 * Also a translation key, as the template sends every value through the translate pipe.
 */
const unknown = 'Нет данных';

/** A detail for which the document only holds an id. The value is looked up when the row is shown. */
@Component({
  selector: 'history-item-extra-field',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemFileLinksComponent, LoaderComponent, TranslatePipe],
  template: `
    @if (options.filesByDocumentId; as id) {
      <history-item-file-links [documentId]="id" />
    } @else if (value === undefined) {
      <loader typeSize="small" typeBg="transparent" typeDisplay="inline" [loading]="true" />
    } @else {
      {{ value | translate }}
    }
  `,
})
export class HistoryItemExtraFieldCorporateComponent implements OnChanges, OnDestroy {
  @Input() options: LoadExtraOptions = {};
  /** The company to which the document belongs, as its accounts may not be in the active company's list. */
  @Input() clientId?: string;

  value?: string;
  private _search?: Subscription;

  constructor(
    private readonly _products: ProductService,
    private readonly _access: AccessControlService,
    private readonly _packages: RkoService,
  ) {}

  ngOnChanges(): void {
    // The former search has to end first, or its late answer could replace the value for the new
    // inputs.
    this._search?.unsubscribe();
    this.value = undefined;
    this._search = this._find(this.options).subscribe({
      // An empty text counts as missing, too. Since undefined stands for loading, storing it here
      // would keep the loader on the screen.
      next: (value) => (this.value = value || unknown),
      error: () => (this.value = unknown),
    });
  }

  ngOnDestroy(): void {
    this._search?.unsubscribe();
  }

  /**
   * The first option that is set wins, in the order of these lines. With none of them the result
   * is undefined at once, which also happens for filesByDocumentId, where the template doesn't
   * show the value.
   */
  private _find({ accCurrencyById, accNumberById, mapTypesSignes, rkoNameByPackageId }: LoadExtraOptions): Observable<string | undefined> {
    if (accNumberById) return this._findAccount(accNumberById).pipe(map((account) => parseAccountNumber(account?.Number)));
    if (accCurrencyById) return this._findAccount(accCurrencyById).pipe(map((account) => account?.Currency));
    if (rkoNameByPackageId) return this._packages.getPackageById(rkoNameByPackageId).pipe(map(({ Name }) => Name));
    if (mapTypesSignes) return this._findSignType(mapTypesSignes);
    return of(undefined);
  }

  private _findAccount(id: string | number): Observable<AccountModel | undefined> {
    // Ids are compared as texts, so the number 42 finds the account with the Id "42".
    const find = (accounts: AccountModel[]) => accounts.find(({ Id }) => Id === String(id));
    return this._products.getAccounts({ catchErrors: false, withBlocked: true }).pipe(
      map(find),
      switchMap((account) => (account || !this.clientId ? of(account) : this._products.readAccounts(this.clientId).pipe(map(find)))),
    );
  }

  private _findSignType(code: string): Observable<string | undefined> {
    const types = this._access.getActiveUserTypesSign({ all: true }) as Observable<{ code: string; name: string }[]>;
    // An unknown code gives undefined, for which the subscriber shows the text for missing data.
    return types.pipe(map((found) => found.find((type) => type.code === code)?.name));
  }
}
