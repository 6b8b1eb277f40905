import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The services that check the company's business partners. */
@Component({
  selector: 'app-business-protection',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, CustomIconComponent, PageComponent, RouterLink, TranslatePipe],
  template: `
    <app-page title="Защита бизнеса">
      <app-container-with-shadow>
        <app-container-with-arrow routerLink="lumerant">
          <span class="row">
            <app-custom-icon name="lumerant" color="var(--brand)" width="24" height="24" />
            {{ 'Люмерант' | translate }}
          </span>
        </app-container-with-arrow>
      </app-container-with-shadow>
    </app-page>
  `,
  styles: `
    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }
  `,
})
export class BusinessProtectionComponent {}
