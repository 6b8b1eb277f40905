import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { ScrollAndFocusToFirstInvalidFieldDirective } from 'corvane/core/forms/scroll-to-control/scroll-and-focus-to-first-invalid-field.directive';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ApplicationFormComponent } from './application-form.component';

/** The page on which a deposit is opened. */
@Component({
  selector: 'deposit-opening-application',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ApplicationFormComponent, KwNavigateBarModule, ScrollAndFocusToFirstInvalidFieldDirective],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Новый депозит" [isForm]="true" />
      <page-content scrollAndFocusToFirstInvalidField [invalidSubmitted]="attempts">
        @if (!isOver) {
          <deposit-application-form (invalid)="attempts = attempts + 1" />
        }
      </page-content>
    </kw-content>
  `,
})
export class OpeningApplicationComponent {
  protected attempts = 0;
  /** The form is the former company's: it is made anew when somebody comes back. */
  protected isOver = false;

  constructor() {
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => (this.isOver = true));
  }

  ionViewWillEnter(): void {
    this.isOver = false;
  }
}
