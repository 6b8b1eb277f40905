/*
 * Shows a static page with one promotion, whose texts go through the translation pipe. Its tile
 * reacts to a click by calling navigateToInvite, the component's only action, which opens the page
 * with the invitation link and the partner form. Nothing is loaded and no state is kept, so there
 * is nothing to refresh when the page is entered again.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../../page-addresses';

/** The bank's promotions for companies. */
@Component({
  selector: 'promotion-and-gifts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, CustomIconComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Акции и подарки">
      <app-container-with-shadow>
        <app-container-with-arrow (click)="navigateToInvite()">
          <span class="tile">
            <app-custom-icon name="presents" color="var(--brand)" width="24" height="24" />
            {{ 'Сельванто' | translate }}
          </span>
        </app-container-with-arrow>
        <h2>{{ 'Приглашайте Ваших партнёров в Банк ВЕЛМОРА и получите бонусы' | translate }}</h2>
        <p>
          {{
            'За каждого партнёра, который откроет расчетный счет по вашей рекомендации, мы начислим вам 1 месяц бесплатного обслуживания по вашему пакетному тарифу'
              | translate
          }}
        </p>
      </app-container-with-shadow>
    </app-page>
  `,
  styles: `
    .tile {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }

    h2 {
      margin: var(--space-2) 0;
    }
  `,
})
export class PromotionAndGiftsComponent {
  constructor(private readonly _navigation: NavController) {}

  navigateToInvite(): void {
    // navigateForward puts the invitation page on top of this one, so going back returns here. The
    // address is the one that the row in otherBlocks uses, so both entries lead to the same page.
    // The promise isn't awaited, and void discards it explicitly.
    void this._navigation.navigateForward(pageAddresses.invitePartner);
  }
}
