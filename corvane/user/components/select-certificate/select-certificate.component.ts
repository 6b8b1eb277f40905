/*
 * Draws a selection control for certificates from a view model that the parent must pass in. The
 * component keeps no selection of its own: `isChosen` asks the view model for its current value
 * each time.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { SelectCustomItemModel } from 'corvane/form-controls/view-models/select-custom-item.model';
import { SelectCertificateViewModel } from './select-certificate.view-model';

/** A choice among the user's certificates. Parent components learn of it from the view model. */
@Component({
  selector: 'select-certificate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  templateUrl: './select-certificate.component.html',
  styleUrl: './select-certificate.component.scss',
})
export class SelectCertificateComponent {
  @Input({ required: true }) Model!: SelectCertificateViewModel;

  isChosen({ Value }: SelectCustomItemModel): boolean {
    // Strict equality: an item whose `Value` is the text "5" isn't chosen while the model yields
    // the number 5.
    return Value === this.Model.toModel();
  }
}
