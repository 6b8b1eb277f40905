import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { CreateAccountModel } from './create-account.model';

const prolongations: Partial<Record<string, string>> = { '0': 'Не продлевать', '1': 'Продлевать автоматически' };

/** The claim to open another account. The names of the chosen items come from the bank. */
@Component({
  selector: 'app-second-account-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class SecondAccountRequestComponent extends ClaimView<CreateAccountModel> {
  protected describe(claim: CreateAccountModel): DetailRow[] {
    return [
      ['Валюта счёта', claim.CurrencyName],
      ['Отделение', claim.OfficeName],
      ['Пакет услуг', claim.PacketName],
      ['Опции', claim.OptionNames],
      ['Продление пакета', claim.PacketId ? prolongations[claim.PacketProlong ?? ''] : undefined],
      ['Счёт списания комиссии', claim.CommissAccount],
      ['Открытый счёт', claim.OpenedAccount],
    ];
  }
}
