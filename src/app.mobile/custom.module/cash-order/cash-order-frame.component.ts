/*
 * Surrounds the projected fields of a stepped claim with a progress bar, the loading and failure
 * states and the buttons. It holds no step of its own: it reads the page's state and calls the
 * page's methods, and the page decides whether a step may change. Before the last step the user
 * gets the button for going on; at the last one, the claim's actions and the way back.
 */
import { ChangeDetectionStrategy, Component, ElementRef, Input, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ScrollAndFocusToFirstInvalidFieldDirective } from 'corvane/core/forms/scroll-to-control/scroll-and-focus-to-first-invalid-field.directive';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StepperComponent } from 'corvane/mobile/stepper/stepper.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** What the frame asks of its page: every `CashOrderLayoutComponent` has it. */
interface SteppedPage {
  /**
   * Its absence means that the form is still loading, and the actions of the last step are taken
   * from it.
   */
  Model?: { ButtonModels: ButtonViewModel[] };
  /**
   * Any non-empty text puts the frame into the failed state and is shown there; retrying calls
   * initialize().
   */
  failure: string;
  actionApplied: boolean;
  /**
   * A counter and not a flag: going from 1 to 2 is a new input value, so a second failed attempt
   * reaches the scrolling directive as well, where a flag that is already true would not.
   */
  attempts: number;
  steps: number;
  /**
   * Counted from 1. With two steps, 1 < 2 shows the button for going on, and 2 shows the actions.
   */
  currentStep: number;
  initialize(): void;
  toAction(action: string): void;
  nextStep(): void;
  previousStep(): void;
  showAlert(): Promise<void>;
}

/** Around a form of several steps: how far it is, the way on and back, and at the end what can be done with the claim. */
@Component({
  selector: 'cash-order-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DetailsActionMobileComponent,
    LoadStateComponent,
    PageContentMobileComponent,
    ScrollAndFocusToFirstInvalidFieldDirective,
    StepperComponent,
    TranslatePipe,
  ],
  template: `
    <page-content scrollAndFocusToFirstInvalidField [invalidSubmitted]="page.attempts">
      <kw-load-state [loading]="!page.Model" [failed]="!!page.failure" [failedText]="page.failure" (retry)="page.initialize()">
        <app-stepper #stepper [steps]="page.steps" [current]="page.currentStep" />
        <ng-content />
        <app-container-with-shadow class="actions">
          @if (page.currentStep < page.steps) {
            <app-custom-button (click)="go('nextStep')">{{ 'Далее' | translate }}</app-custom-button>
          } @else {
            <details-action [model]="page.Model?.ButtonModels" [loading]="page.actionApplied" (toAction)="page.toAction($event)" />
            <app-custom-button type="secondary" [disabled]="page.actionApplied" (click)="go('previousStep')">
              {{ 'Назад' | translate }}
            </app-custom-button>
          }
          <app-custom-button type="link" (click)="page.showAlert()">{{ 'Отмена' | translate }}</app-custom-button>
        </app-container-with-shadow>
      </kw-load-state>
    </page-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    app-stepper {
      margin-bottom: var(--space-3);
    }

    .actions {
      margin-top: var(--space-4);
    }

    details-action + app-custom-button {
      margin-top: var(--space-2);
    }
  `,
})
export class CashOrderFrameComponent {
  @Input({ required: true }) page!: SteppedPage;
  /**
   * `read` is needed to get the element, as the reference would otherwise give the
   * StepperComponent instance, which has no nativeElement. It is undefined until the view has been
   * created.
   */
  @ViewChild('stepper', { read: ElementRef }) stepper?: ElementRef<HTMLElement>;

  /** Another step begins at its top. */
  protected go(direction: 'nextStep' | 'previousStep'): void {
    const { currentStep } = this.page;
    this.page[direction]();
    // The page may refuse to move: when the first step has invalid fields, nextStep() leaves
    // currentStep at 1, and scrolling to the top would then work against the scroll to the invalid
    // field. The comparison needs the page to change its step synchronously, as
    // CashOrderLayoutComponent does.
    if (this.page.currentStep !== currentStep) this.stepper?.nativeElement.scrollIntoView({ block: 'center' });
  }
}
