import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ControlLayoutComponent } from './control-layout.component';
import { FormControlContainerComponent } from './form-control-container.component';

/** Label, hint and messages around a field that a control draws itself. */
@Component({
  selector: 'kw-form-control-container',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent],
  templateUrl: './form-control-container-mobile.component.html',
  styleUrl: './form-control-container-mobile.component.scss',
})
export class FormControlContainerMobileComponent extends FormControlContainerComponent {}
