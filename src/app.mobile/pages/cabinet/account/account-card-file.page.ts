/*
 * Shows the amounts held in four catalogs of an account, and the card index behind them. The
 * amounts come with the account itself, so show fills them at once and then returns a second
 * request for the index. Until that answers, cardIndex and the currency taken from it are
 * undefined while the total is already known.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { AccountCardIndexComponent } from 'corvane/products/accounts/components/account-card-index.component';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { AccountAreaPage } from './account-area.page';

/**
 * With as const the names become literal types, so captions must hold a text for each of them: a
 * name added here without a caption doesn't compile.
 */
const catalogs = ['catalog1', 'catalog2', 'catalog10', 'catalog11'] as const;

/** The documents that wait to be paid from an account, and their total. */
@Component({
  selector: 'account-card-file-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCardIndexComponent,
    ContainerWithShadowComponent,
    CustomIconComponent,
    KeyValueComponent,
    MoneyComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './account-card-file.page.html',
  styleUrl: './account-card-file.page.scss',
})
export class AccountCardFilePage extends AccountAreaPage {
  cardIndex?: AccountCardIndexModel;
  restAmount = { catalog1: '0', catalog2: '0', catalog10: '0', catalog11: '0' };
  amountTotal = 0;
  expandDetails = false;

  protected readonly catalogs = catalogs;
  protected readonly captions: Record<(typeof catalogs)[number], string> = {
    catalog1: 'Картотека 1: ожидают акцепта',
    catalog2: 'Картотека 2: ожидают оплаты',
    catalog10: 'Ожидают разрешения на проведение операций',
    catalog11: 'Ожидают валютного контроля',
  };

  constructor(private readonly _products: ProductService) {
    super();
  }

  /** The currency of the first document, which is also used for the total. */
  get currency(): string | undefined {
    // An empty list gives undefined at index 0, hence the second optional step.
    return this.cardIndex?.CardIndexDocument[0]?.CurrCodeIso;
  }

  toggleDetails(): void {
    this.expandDetails = !this.expandDetails;
  }

  protected override show({ CardAmount1, CardAmount10, CardAmount11, CardAmount2, Id }: AccountModel): Observable<unknown> {
    // An empty string becomes '0' as well as a missing amount, because || is used and not ??.
    this.restAmount = {
      catalog1: CardAmount1 || '0',
      catalog2: CardAmount2 || '0',
      catalog10: CardAmount10 || '0',
      catalog11: CardAmount11 || '0',
    };
    // Catalogs 10 and 11 are left out of the total. Rounding removes binary remainders: 0.1 + 0.2
    // would otherwise give 0.30000000000000004 and not 0.3.
    this.amountTotal = round(parseNumber(CardAmount1) + parseNumber(CardAmount2), 2);
    // The index is stored as a side effect of the returned stream, so nothing is requested unless
    // the caller subscribes.
    return this._products.readAccountCardIndex(Id).pipe(tap((cardIndex) => (this.cardIndex = cardIndex)));
  }
}
