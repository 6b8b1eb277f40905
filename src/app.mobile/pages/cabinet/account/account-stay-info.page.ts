/*
 * Shows one account restriction with a sentence above it that says what the restriction blocks.
 * The model comes from a shared container under the key "currentStayItem", so it must have been
 * put there before the page opens. On entry the model's type selects the sentence; without a model
 * the page goes back.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AccountStaysContainerService } from 'corvane/products/accounts/account-stays-container.service';
import { AccountStayInfoComponent } from 'corvane/products/accounts/components/account-stay-info.component';
import { AccountStayTypes, parseStayType } from 'corvane/products/accounts/enums/account-stay-types';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * The Record type demands a text for each member of the enum, so a new type doesn't compile until
 * its text is added here. The texts also serve as translation keys in the template.
 */
const denials: Record<AccountStayTypes, string> = {
  [AccountStayTypes.First]: 'Сумма ограничения недоступна для платежей',
  [AccountStayTypes.Second]: 'Доступны только платежи, которые закон ставит раньше налогов, и сами налоги',
  [AccountStayTypes.Third]: 'Списания со счёта запрещены',
};

/** One restriction, handed over by the list: the address only names its account. */
@Component({
  selector: 'account-stay-info-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountStayInfoComponent, ContainerWithShadowComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Ограничение">
      @if (Model) {
        <p>{{ DenyMessage | translate }}</p>
        <app-container-with-shadow><account-stay-info [model]="Model" /></app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
    }
  `,
})
export class AccountStayInfoPage {
  Model?: AccountStayModel;
  DenyMessage = '';

  constructor(
    private readonly _container: AccountStaysContainerService,
    private readonly _routing: RoutingState,
  ) {}

  /**
   * Ionic can keep a page alive and enter it again without constructing it, so the model is read
   * on each entry and not in the constructor.
   */
  ionViewWillEnter(): void {
    this.Model = this._container.getModelSync<AccountStayModel>('currentStayItem');
    // The type depends on two fields, Type and staySource. If they parse to Third, for example,
    // the message is "Списания со счёта запрещены".
    if (this.Model) this.DenyMessage = denials[parseStayType(this.Model.Type, this.Model.staySource)];
    // After a reload the restriction is unknown.
    else this._routing.toBack();
  }
}
