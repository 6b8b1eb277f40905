import { booleanAttribute, Directive, inject, Input } from '@angular/core';

import { ControlLayoutComponent } from './control-layout.component';

/** The field itself. Its id, for the label, and all that screen readers say of it come from the layout around it. */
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
  /** The id of a text that belongs to the field beside its messages. */
  @Input('controlField') describedBy = '';
  /** The field holds something that its control doesn't know of, such as half a date. */
  @Input({ transform: booleanAttribute }) isWrong = false;

  protected readonly layout = inject(ControlLayoutComponent, { optional: true });

  protected get description(): string | null {
    return [this.describedBy, this.layout?.messagesId].filter(Boolean).join(' ') || null;
  }
}
