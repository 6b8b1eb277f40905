/*
 * Shows a template's icon and its name for use inside a tile that the parent draws. The host has
 * `display: contents` and so no box of its own: the icon and the text take part directly in the
 * layout of the parent's element.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { TemplateModel } from 'corvane/template/template.model';
import { getTemplateIcon } from './template-icon';

/** The content of a template's tile: the payee and the template's name. */
@Component({
  selector: 'template-item-small',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `
    <app-custom-icon color="var(--brand)" width="24" height="24" [name]="getIcon(template)" />
    <span class="two-lines">{{ template.Info }}</span>
  `,
  styles: `
    :host {
      display: contents;
    }

    /* Two lines of a long name, as on the tiles of the main page. */
    span {
      hyphens: auto;
    }
  `,
})
export class TemplateItemSmallMobileComponent {
  @Input({ required: true }) template!: TemplateModel;

  /**
   * Held as a field because the markup can't reach an imported function.
   */
  protected readonly getIcon = getTemplateIcon;
}
