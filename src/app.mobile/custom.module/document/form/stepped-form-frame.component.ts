import { ChangeDetectionStrategy, Component, ElementRef, inject, Input, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StepperComponent } from 'corvane/mobile/stepper/stepper.component';
import { DocumentFormFrameComponent, FormPage } from './document-form-frame.component';

/** The parts of a page that the frame uses. */
interface SteppedPage extends FormPage {
  steps: number;
  currentStep: number;
  nextStep(): void;
  previousStep(): void;
}

/** The frame of a form with several steps: the progress, the buttons between the steps, and in the last one the buttons for the claim. */
@Component({
  selector: 'stepped-form-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, DocumentFormFrameComponent, StepperComponent, TranslatePipe],
  template: `
    <document-form-frame [page]="page" [isLastStep]="page.currentStep === page.steps">
      <app-stepper #stepper [steps]="page.steps" [current]="page.currentStep" />
      <ng-content />
      @if (page.currentStep < page.steps) {
        <app-custom-button step-button (click)="go('nextStep')">{{ 'Далее' | translate }}</app-custom-button>
      } @else {
        <app-custom-button step-button class="back" type="secondary" [disabled]="page.actionApplied" (click)="go('previousStep')">
          {{ 'Назад' | translate }}
        </app-custom-button>
      }
    </document-form-frame>
  `,
  styles: `
    :host {
      display: contents;
    }

    app-stepper {
      margin-bottom: var(--space-3);
    }

    .back {
      margin-top: var(--space-2);
    }
  `,
})
export class SteppedFormFrameComponent {
  @Input({ required: true }) page!: SteppedPage;
  @ViewChild('stepper', { read: ElementRef }) stepper?: ElementRef<HTMLElement>;

  private readonly _layers = inject(OpenLayersService);

  /** Scrolls to the top of the new step. */
  protected go(direction: 'nextStep' | 'previousStep'): void {
    const { currentStep } = this.page;
    this.page[direction]();
    if (this.page.currentStep === currentStep) return;
    this.stepper?.nativeElement.scrollIntoView({ block: 'center' });
    // Another button now lies where this one was.
    this._layers.shield();
  }
}
