/*
 * Shows components of the account and tariff pages with fixed data, one state below another. The
 * data are built in the fields of the class and handed over in the template, where the caption of
 * each state says what to look for. `arrest` goes to two components, so the same restriction can
 * be compared as a summary and line by line.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { AccountStayInfoComponent } from 'corvane/products/accounts/components/account-stay-info.component';
import { StaySummaryComponent } from 'corvane/products/accounts/components/stay-summary.component';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { RkoDetailsLimitViewModel } from 'corvane/rko/limits/rko-details-limit.view-model';
import { AccountCardTileComponent } from 'src/app.mobile/pages/cabinet/account/account-card-tile.component';
import { PackageLimitComponent } from 'src/app.mobile/pages/cabinet/tariffs/package-limit.component';
import { PackageOptionComponent } from 'src/app.mobile/pages/cabinet/tariffs/package-option.component';
import { DevStateComponent } from 'src/dev/dev-state.component';

/** The components of the pages for accounts and tariffs. */
@Component({
  selector: 'accounts-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCardTileComponent,
    AccountStayInfoComponent,
    DevStateComponent,
    PackageLimitComponent,
    PackageOptionComponent,
    StaySummaryComponent,
  ],
  template: `
    <dev-state name="Арест суммы"><stay-summary [stay]="arrest" /></dev-state>
    <dev-state name="Запрет без основания"><stay-summary [stay]="{ BeginDate: '2026-03-05' }" /></dev-state>
    <dev-state name="Ограничение построчно"><account-stay-info [model]="arrest" /></dev-state>
    <dev-state name="Лимит в рублях"><package-limit [limit]="sum" /></dev-state>
    <dev-state name="Лимит в платежах, исчерпан"><package-limit [limit]="count" /></dev-state>
    <dev-state name="Опция пакета"><package-option caption="Дравмель" [cost]="500" [toggle]="toggle">Включена</package-option></dev-state>
    <dev-state name="Заблокированная карта"><account-card-tile [card]="card" /></dev-state>
  `,
})
export class AccountsShowcaseComponent {
  /**
   * Has all the details, while the state without a reason passes only `BeginDate` and so shows the
   * summary at its shortest.
   */
  readonly arrest = {
    Amount: 35000,
    Currency: 'RUB',
    BeginDate: '2026-03-05',
    Reason: 'Постановление № 18/77-2026',
    StayOrganization: 'Служба судебных приставов',
  };
  /**
   * The used part has a fraction, to see what becomes of kopecks: 300 000 less 120 000.5 is 179
   * 999.5. `rest` is left out here, unlike in `count`.
   */
  readonly sum = new RkoDetailsLimitViewModel(
    { limit: 300_000, used: 120_000.5, limitType: 'SUM' },
    undefined,
    true,
    'Переводы на счета физических лиц',
  );
  /**
   * Used up: 5 of 5, with `rest` given as 0 and not left out, so the two limits cover both a zero
   * and a missing rest.
   */
  readonly count = new RkoDetailsLimitViewModel(
    { limit: 5, used: 5, rest: 0, limitType: 'COUNT' },
    undefined,
    true,
    'Платежи в другие банки',
  );
  /**
   * The word inside the option is fixed text of the template, so it doesn't follow this control
   * when it is switched.
   */
  readonly toggle = new SwitchToggleFormControlViewModel('option', true);
  /**
   * The long name shows how the tile copes with text that hardly fits.
   */
  readonly card = new CardListItemViewModel(
    new CardModel({ cardHolderName: 'Константинопольская Александра', number: '4455', status: 'block' }),
  );
}
