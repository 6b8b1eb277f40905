import { booleanAttribute, Directive, inject, Input } from '@angular/core';

import { ControlLayoutComponent } from './control-layout.component';

/** Marks the field itself. It takes its id and its texts for screen readers from the layout around it. */
@Directive({
  selector: '[controlField]',
  host: {
    '[attr.id]': 'layout?.fieldId',
    '[attr.aria-label]': 'layout?.accessibleName',
    '[attr.aria-labelledby]': 'layout?.labelledBy',
    '[attr.aria-required]': 'layout?.model?.IsRequired || null',
    '[attr.aria-invalid]': 'isWrong || layout?.isWrong || null',
    '[attr.aria-describedby]': 'description',
  },
})
export class ControlFieldDirective {
  /** The id of another text that describes the field, besides its messages. */
  @Input('controlField') describedBy = '';
  /** The field holds a text that its control doesn't know, such as an incomplete date. */
  @Input({ transform: booleanAttribute }) isWrong = false;

  protected readonly layout = inject(ControlLayoutComponent, { optional: true });

  protected get description(): string | null {
    return [this.describedBy, this.layout?.messagesId].filter(Boolean).join(' ') || null;
  }
}
