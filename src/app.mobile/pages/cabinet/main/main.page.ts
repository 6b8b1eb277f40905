/*
 * Shows a navigation bar and one link to the user page, labelled with the organization's short
 * name. The name is requested once, when the component initialises, and the label fills in as soon
 * as the answer arrives.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** The first page after the log-in. */
@Component({
  selector: 'main-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomIconComponent, KwNavigateBarModule, RouterLink],
  template: `
    <kw-content>
      <kw-navbar title="Главная" [showBack]="false" />
      <page-content>
        <app-container-with-shadow>
          <a routerLink="/cabinet/user">
            <app-custom-icon name="client" color="var(--brand)" width="24" height="24" />
            <span>{{ organization }}</span>
          </a>
        </app-container-with-shadow>
      </page-content>
    </kw-content>
  `,
  styles: `
    a {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);
      font: var(--font-body-strong);
      color: var(--text);
      text-decoration: none;
    }
  `,
})
export class MainPage implements OnInit {
  /**
   * Undefined until the answer arrives and after a failure. Angular renders undefined as empty
   * text, so the link then shows its icon alone.
   */
  organization?: string;

  constructor(private readonly _user: UserCorporateService) {}

  ngOnInit(): void {
    // The handler that does nothing is needed: without one, RxJS reports a failed request as an
    // uncaught error.
    this._user.getOrganization().subscribe({ next: ({ ShortName }) => (this.organization = ShortName), error: () => undefined });
  }
}
