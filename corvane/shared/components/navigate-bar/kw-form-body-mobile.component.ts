import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';

/** The body of a form in three parts, of which "Header" and "Footer" can be switched off. */
@Component({
  selector: 'kw-form-body',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @if (isPartEnabled('Header')) {
      <div class="header"><ng-content select="[form-body-header]" /></div>
    }
    <ng-content select="[form-body-content]" />
    @if (isPartEnabled('Footer')) {
      <div class="footer"><ng-content select="[form-body-footer]" /></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .header:not(:empty) {
      margin-bottom: var(--space-4);
      font: var(--font-subtitle);
    }

    .footer:not(:empty) {
      margin-top: var(--space-6);
    }
  `,
})
export class KwFormBodyMobileComponent extends ConfigurableTemplateComponent {}
