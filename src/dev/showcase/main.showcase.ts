/*
 * Fills blocks of the main page with products in unusual states. The constructor builds raw
 * models, adds what their constructors do not receive, and passes them through toPlate into two
 * lists, accounts and the rest. Top contragents and the selected history tab come from stubs in
 * the providers, while ProductImagesService is injected and supplies the picture for each product.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { of, Subject } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { HistoryListService } from 'corvane/history/history-list.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';
import { CreditPaymentCorporateViewModel } from 'corvane/products/credits/view-models/credit-payment-corporate.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { fastActions } from 'src/app.mobile/pages/cabinet/main/fast-payments/fast-action';
import { FastActionsItemComponent } from 'src/app.mobile/pages/cabinet/main/fast-payments/fast-actions-item.component';
import { FastPaymentComponent } from 'src/app.mobile/pages/cabinet/main/fast-payments/fast-payment.component';
import { PlatesListComponent } from 'src/app.mobile/pages/cabinet/main/plates/plates-list.component';
import { ProductPlateItemViewModel } from 'src/app.mobile/pages/cabinet/main/plates/product-plate-item.view-model';
import { PreApprovedCreditComponent } from 'src/app.mobile/pages/cabinet/products/credits/pre-approved-credit.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * Spread first into most products, so a field written after it wins: the second account takes its
 * number from here but replaces the currency with CNY.
 */
const rubles = { currency: 'RUB', number: '40702810400011001001' };
const money = { creditCurrentDebtOnLoan: '3412500', creditCurrentLimit: '815000' };

/** Blocks of the main page that need other pages to exist, and plates in rare states. */
@Component({
  selector: 'main-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    DevStateComponent,
    FastActionsItemComponent,
    FastPaymentComponent,
    KwProductCoreModule,
    PlatesListComponent,
    PreApprovedCreditComponent,
  ],
  providers: [
    { provide: ContragentService, useValue: { getTopContragentList: () => of(contragents) } },
    { provide: HistoryListService, useValue: { selectedTab$: new Subject() } },
  ],
  template: `
    <dev-state name="Счета"
      ><app-container-with-shadow><plates-list [items]="accounts" /></app-container-with-shadow
    ></dev-state>
    <dev-state name="Кредиты и депозиты"
      ><app-container-with-shadow><plates-list [items]="others" /></app-container-with-shadow
    ></dev-state>
    <dev-state name="Быстрые платежи"><fast-payment /></dev-state>
    <dev-state name="Быстрые действия">
      <div class="actions">
        @for (action of actions; track action.id) {
          <fast-actions-item [action]="action" />
        }
      </div>
    </dev-state>
    <dev-state name="Одобренный кредит"><pre-approved-credit-plate [credit]="{ Id: '1', MaxAmount: 5000000, MaxMonths: 36 }" /></dev-state>
  `,
  styles: `
    .actions {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--space-2);
    }
  `,
})
export class MainShowcaseComponent {
  /**
   * The first eight actions fill two rows of the four-column grid.
   */
  readonly actions = fastActions.slice(0, 8);
  readonly accounts: ProductPlateItemViewModel[];
  readonly others: ProductPlateItemViewModel[];

  /**
   * Plates are created here and not in field initialisers, because each needs its image from the
   * injected service. Every model has to be complete before it goes through toPlate.
   */
  constructor(images: ProductImagesService) {
    const toPlate = (product: ProductBaseModel) => {
      // Set on the product before it is wrapped, so the view model finds the image even if it
      // reads it while being constructed.
      product.ImageSrc = images.getProductImg(product);
      return new ProductPlateItemViewModel(product);
    };
    // Combines a twelve-digit balance, a linked card, an arrest and an overdraft on one plate, the
    // most crowded case for the layout.
    const withOverdraft = new AccountModel({
      ...rubles,
      id: 1,
      alias: 'Основной',
      balance: '123456789012.34',
      card2: 'true',
      arrests: 'true',
    });
    const overdraft = new CreditModel({ id: 2, currency: 'RUB', creditInformation: money });
    // Adds the next payment directly to the model, with the date as ready text. Object.assign does
    // not check these names against CreditModel, so a typing error would go unnoticed.
    Object.assign(overdraft, { NextPaymentAmount: '12500.5', NextPaymentFormattedDate: '5 марта' });
    // Attached before the account is turned into a plate.
    withOverdraft.Overdrafts = [overdraft];
    // A zero balance in another currency, with an alias too long for one line.
    const longName = new AccountModel({
      ...rubles,
      id: 3,
      currency: 'CNY',
      balance: '0',
      alias: 'Для расчётов с поставщиками из Юго-Восточной Азии и Дальнего Востока',
    });
    // Has a title but no alias, and its amount is marked as hidden by the client.
    const hidden = new AccountModel({ ...rubles, id: 4, title: 'Расчётный счёт', balance: '1', amountHiddenByClient: 'true' });
    this.accounts = [withOverdraft, longName, hidden].map(toPlate);

    // Extra fields go into creditInformation next to the common debt and limit, not onto the
    // credit itself. For credit 6 the result holds the debt of 3412500, the limit of 815000 and an
    // overdue principal of 100.
    const credit = (id: number, title: string, more = {}) =>
      new CreditModel({ ...rubles, id, title, creditInformation: { ...money, ...more } });
    const soon = credit(5, 'Кредит на развитие');
    // The payment is a real view model with its fields filled in, so its methods stay available.
    // It is set before toPlate runs on the list below.
    soon.NextPayment = Object.assign(new CreditPaymentCorporateViewModel(), {
      Amount: 98250.4,
      Date: new Date(),
      FormattedDate: '5 марта',
    });
    // One plate for each state: payment due, overdue, closed, a credit line with an unused limit,
    // and a deposit with its term.
    this.others = [
      soon,
      credit(6, 'Кредит на оборудование', { overduePrincipal: '100' }),
      credit(7, 'Кредит на автомобиль', { creditStatus: 'closed' }),
      new CreditLineModel({ ...rubles, id: 8, title: 'Кредитная линия', unusedLimit: '2500000' }),
      new DepositModel({
        ...rubles,
        id: 9,
        depositName: 'Накопительный',
        balance: '2000000',
        depositBeginDate: '2026-01-01',
        depositEndDate: '2027-06-01',
      }),
    ].map(toPlate);
  }
}

/**
 * Declared after the class although the providers mention it. That works because the stub reads it
 * inside an arrow function, called only once the module has loaded; using it directly in the
 * decorator would fail, as the constant would not be initialised yet. The three entries cover the
 * three types of contragent used here.
 */
const contragents = [
  new ContragentModel({ id: 1, fullname: 'Общество с ограниченной ответственностью «Ромашка»', corrType: ContragentTypes.UL }),
  new ContragentModel({ id: 2, fullname: 'ИП Сидоров Пётр Ильич', corrType: ContragentTypes.IP }),
  new ContragentModel({ id: 3, fullname: 'Иванова Мария Петровна', corrType: ContragentTypes.FL }),
];
