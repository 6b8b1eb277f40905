import { booleanAttribute, Directive, Input } from '@angular/core';

import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';
import { AlertType, findAlertType, universalAlertTypes } from './alert';

const styledAlertTypes: readonly AlertType[] = [
  ...universalAlertTypes,
  { Name: 'loading', CssClass: 'alert_loading' },
  { Name: 'info', CssClass: 'alert_info' },
];

/** What alerts without buttons of their own have: more types, a pointer, parts that can be switched off. */
@Directive()
export class Alert extends ConfigurableTemplateComponent {
  @Input({ transform: booleanAttribute }) withIcon = false;
  /** The colours of the type turned round. */
  @Input({ transform: booleanAttribute }) inversion = false;
  /** A pointer towards the element that the alert belongs to. */
  @Input({ transform: booleanAttribute }) withPointer = false;

  Type = styledAlertTypes[0];

  @Input() set type(name: string | null | undefined) {
    this.Type = findAlertType(styledAlertTypes, name);
  }
}
