/*
 * Decides on entry whether a company sees the description of the salary project or is led on to
 * another page. The container service is initialized first, as the decision depends on the
 * contracts it holds. Without contracts the page info is fetched and put into Model, which the
 * template shows; with contracts the reading navigates away and gives no value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, NEVER, switchMap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SalaryProjectAboutViewModel } from 'corvane/salary-project/connection/salary-project-about.view-model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SalaryProjectAboutMobileComponent } from './salary-project-about-mobile.component';

/** The first page of the section: it describes the salary project to companies without a contract, and leads the others on. */
@Component({
  selector: 'salary-project-check',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, PageComponent, RouterLink, SalaryProjectAboutMobileComponent, TranslatePipe, UnlessAwaitedComponent],
  template: `
    <app-page title="Зарплатный проект" failedText="Не удалось открыть зарплатный проект" [of]="reading">
      <p class="lead">{{ Model.pageInfo?.headerText }}</p>
      <unless-awaited apart [types]="claims">
        <app-custom-button routerLink="/cabinet/salary-project/connect">{{ 'Подключить' | translate }}</app-custom-button>
      </unless-awaited>
      <salary-project-about [model]="Model" />
    </app-page>
  `,
  styles: `
    .lead {
      margin-bottom: var(--space-4);
      font: var(--font-title);
      overflow-wrap: anywhere;
    }

    salary-project-about {
      margin-top: var(--space-6);
    }
  `,
})
export class SalaryProjectCheckMobileComponent {
  /**
   * Exists before anything has been read, hence the optional access to pageInfo in the template.
   */
  readonly Model = new SalaryProjectAboutViewModel();
  private readonly _page = new OpenPage();
  protected readonly claims = [DocumentTypes.salary_package_req];
  /**
   * switchMap holds the decision back until init has emitted, as Contracts would otherwise be
   * looked at too early. _leadOn$ is declared below, which works because the function reads it
   * only when it runs. show receives the page info alone, as the other branch never emits.
   */
  readonly reading = new Reading(
    () => this._container.init().pipe(switchMap(() => (this._hasContracts() ? this._leadOn$ : this._container.getConnectionPageInfo()))),
    { show: (pageInfo) => this.Model.initialize({ pageInfo }) },
  );

  /** Replaces this page, as "back" would otherwise lead here and at once forward again. */
  private readonly _leadOn$ = defer(() => {
    // Inside defer, so the navigation happens on subscription and not when the field is created.
    this._ending.goOn(this._page, ['/cabinet/salary-project/only-on-pc']);
    // Neither emits nor completes, so show isn't called with a missing page info while the
    // navigation is under way.
    return NEVER;
  });

  constructor(
    private readonly _container: SalaryProjectContainerService,
    private readonly _ending: DocumentEndingService,
  ) {}

  /**
   * Runs again when the user comes back to a page that Ionic has kept, unlike the constructor.
   */
  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  private _hasContracts(): boolean {
    // OnlyConnect outweighs the contracts: with it set, even a company with two contracts sees the
    // description. Otherwise one contract is enough to be led on.
    return !SalaryProjectModuleOptions.Instance.BasicOptions.OnlyConnect && this._container.Contracts.length > 0;
  }
}
