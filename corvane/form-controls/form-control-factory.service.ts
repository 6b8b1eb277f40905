import { Type } from '@angular/core';

import { FormControlComponent } from 'corvane/form-controls/components/base/form-control.component';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';

/** Knows the component for each kind of control. Each front end fills it with its own components. */
export abstract class FormControlFactoryService {
  private readonly _components = new Map<FormControlTypes, Type<FormControlComponent>>();

  registerControl(kind: FormControlTypes, component: Type<FormControlComponent>): void {
    this._components.set(kind, component);
  }

  getControl(kind: FormControlTypes): Type<FormControlComponent> | undefined {
    return this._components.get(kind);
  }
}
