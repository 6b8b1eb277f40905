/*
 * Puts the application form under a navigation bar and connects it to the directive that leads the
 * user to the first invalid field. Each `invalid` event of the form raises a counter, which the
 * directive receives together with the form's model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ScrollAndFocusToFirstInvalidFieldDirective } from 'corvane/core/forms/scroll-to-control/scroll-and-focus-to-first-invalid-field.directive';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ApplicationFormComponent } from './application-form.component';

/** The page on which a deposit is opened. */
@Component({
  selector: 'deposit-opening-application',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ApplicationFormComponent, KwNavigateBarModule, ScrollAndFocusToFirstInvalidFieldDirective],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Новый депозит" />
      <page-content scrollAndFocusToFirstInvalidField [invalidSubmitted]="attempts" [checkedForm]="form.Model">
        <deposit-application-form #form (invalid)="attempts = attempts + 1" />
      </page-content>
    </kw-content>
  `,
})
export class OpeningApplicationComponent {
  /**
   * A counter and not a flag, because a binding only passes on changed values: a second failed
   * attempt goes from 1 to 2 and reaches the directive, while true after true would not.
   */
  protected attempts = 0;
}
