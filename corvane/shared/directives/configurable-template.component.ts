import { Directive, Input } from '@angular/core';

/** The base of components whose host may switch off parts of the template, such as "Header" or "Footer". */
@Directive()
export class ConfigurableTemplateComponent {
  @Input() disabledParts?: string[];

  isPartEnabled(part: string): boolean {
    return !this.disabledParts?.includes(part);
  }
}
