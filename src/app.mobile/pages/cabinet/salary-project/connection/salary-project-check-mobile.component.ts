import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { of, Subscription, switchMap } from 'rxjs';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SalaryProjectAboutViewModel } from 'corvane/salary-project/connection/salary-project-about.view-model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { SalaryProjectAboutMobileComponent } from './salary-project-about-mobile.component';

/** The section's door: it tells a company without a contract what it would get, and leads all others on. */
@Component({
  selector: 'salary-project-check',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, KwNavigateBarModule, LoadStateComponent, RouterLink, SalaryProjectAboutMobileComponent, TranslatePipe],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Зарплатный проект" />
      <page-content>
        <kw-load-state [loading]="Loading" [failed]="hasFailed" failedText="Не удалось открыть зарплатный проект" (retry)="load()">
          <p class="lead">{{ Model.pageInfo?.headerText }}</p>
          <app-custom-button routerLink="/cabinet/salary-project/connect">{{ 'Подключить' | translate }}</app-custom-button>
          <salary-project-about [model]="Model" />
        </kw-load-state>
      </page-content>
    </kw-content>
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
  readonly Model = new SalaryProjectAboutViewModel();
  Loading = true;
  hasFailed = false;

  private _reading?: Subscription;

  constructor(
    private readonly _container: SalaryProjectContainerService,
    private readonly _ending: DocumentEndingService,
  ) {}

  ionViewWillEnter(): void {
    this.load();
  }

  ionViewWillLeave(): void {
    this._reading?.unsubscribe();
  }

  load(): void {
    this.hasFailed = false;
    this._reading?.unsubscribe();
    this._reading = this._container
      .init()
      .pipe(switchMap(() => (this._hasContracts() ? of(null) : this._container.getConnectionPageInfo())))
      .subscribe({
        next: (pageInfo) => {
          if (!pageInfo) return this._leadOn();
          this.Model.initialize({ pageInfo });
          this.Loading = false;
        },
        error: () => (this.hasFailed = true),
      });
  }

  private _hasContracts(): boolean {
    return !SalaryProjectModuleOptions.Instance.BasicOptions.OnlyConnect && this._container.Contracts.length > 0;
  }

  /** "Back" from there must not come to this door again. */
  private _leadOn(): void {
    this._ending.goOn(['/cabinet/salary-project/only-on-pc']);
  }
}
