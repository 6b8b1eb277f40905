import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';

/** A form with its buttons below, which are marked `form-actions`. Without the part "Footer" there are no buttons. */
@Component({
  selector: 'kw-layout-form-wrapper',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <ng-content />
    @if (isPartEnabled('Footer')) {
      <div class="actions"><ng-content select="[form-actions]" /></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .actions {
      display: grid;
      gap: var(--space-3);

      &:not(:empty) {
        margin-top: var(--space-6);
      }
    }
  `,
})
export class KwLayoutFormWrapperMobileComponent extends ConfigurableTemplateComponent {}
