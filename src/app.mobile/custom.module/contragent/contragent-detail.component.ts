/*
 * Lists the accounts of a counterparty, each in its own item that also gets the whole counterparty
 * for its actions. The button stands after the loop, so it is shown with accounts as well as
 * without them. Nothing is added on the spot: the button leads to the edit page.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentViewModel } from 'corvane/contragent/list/contragent.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { ContragentAccItemComponent } from './contragent-acc-item.component';

/** The accounts of a counterparty, or a button to add its first one. */
@Component({
  selector: 'contragent-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentAccItemComponent, KwUiButtonComponent, TranslatePipe],
  template: `
    @for (account of contragent.Accounts; track account.Id) {
      <contragent-acc-item [account]="account" [contragent]="contragent" />
    } @empty {
      <p>{{ 'У контрагента пока не добавлено счетов' | translate }}</p>
    }
    <kw-ui-button size="s" type="secondary" withIcon="right" cssClass="ui-btn-secondary_plus" (onClick)="toEdit()">{{
      'Добавить счет' | translate
    }}</kw-ui-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      justify-items: stretch;
    }

    kw-ui-button {
      justify-self: start;
    }
  `,
})
export class ContragentDetailComponent {
  @Input({ required: true }) contragent!: ContragentViewModel;

  constructor(private readonly _router: Router) {}

  /**
   * For Id 5 this opens /cabinet/contragents/5/update?addAccount=true. The result of the
   * navigation is dropped on purpose by void.
   */
  toEdit(): void {
    void this._router.navigate(['/cabinet/contragents', this.contragent.Id, 'update'], { queryParams: { addAccount: true } });
  }
}
