/*
 * Shows a form for each reference of an order and a button that adds another. The order's view
 * model owns the list, so adding and deleting both go through its methods. The forms are tracked
 * by object, so the remaining ones keep their state when one is deleted.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { EnquiryOrderViewModel } from 'corvane/claims/enquiry/enquiry-order.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { EnquiryFormComponent } from './enquiry-form.component';

/** The list of references in an order. */
@Component({
  selector: 'enquiries-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, EnquiryFormComponent, TranslatePipe],
  template: `
    @for (enquiry of Model.EnquiryForms; track enquiry) {
      <enquiry-form [Model]="enquiry" [options]="Model.EnquiryFormOptions" [index]="$index" (clickDelete)="Model.deleteEnquiry($index)" />
    }
    <app-custom-button type="secondary" [disabled]="!Model.FormsValid" (click)="addEnquiry()">
      {{ 'Добавить справку' | translate }}
    </app-custom-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
    }
  `,
})
export class EnquiriesFormComponent {
  @Input({ required: true }) Model!: EnquiryOrderViewModel;

  addEnquiry(): void {
    // Checked here as well as on the button, so that a click that arrives in spite of the disabled
    // state adds nothing.
    if (this.Model.FormsValid) this.Model.addEnquiry();
  }
}
