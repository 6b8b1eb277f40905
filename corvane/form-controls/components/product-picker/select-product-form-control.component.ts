import { ChangeDetectionStrategy, Component } from '@angular/core';

import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';

@Component({ selector: 'select-product-control', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
export class SelectProductFormControlComponent extends FormControlMobileComponent {}
