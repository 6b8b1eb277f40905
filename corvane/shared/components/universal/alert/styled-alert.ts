import { booleanAttribute, Directive, Input } from '@angular/core';

import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';
import { AlertType, findAlertType, universalAlertTypes } from './alert';

const styledAlertTypes: readonly AlertType[] = [
  ...universalAlertTypes,
  { Name: 'loading', CssClass: 'alert_loading' },
  { Name: 'info', CssClass: 'alert_info' },
];

/** The common part of alerts without buttons of their own. They have more types and a pointer, and their parts can be switched off. */
@Directive()
export class Alert extends ConfigurableTemplateComponent {
  @Input({ transform: booleanAttribute }) withIcon = false;
  /** Swaps the colours of text and background. */
  @Input({ transform: booleanAttribute }) inversion = false;
  /** Draws a pointer to the element that the alert is about. */
  @Input({ transform: booleanAttribute }) withPointer = false;

  Type = styledAlertTypes[0];

  @Input() set type(name: string | null | undefined) {
    this.Type = findAlertType(styledAlertTypes, name);
  }
}
