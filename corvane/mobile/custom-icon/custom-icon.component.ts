import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { chosen, Drawing, drawings } from './drawings';
import { Icons } from './icons';

/** One of the app's own icons, in the page's colour. Whoever reacts to a tap listens for the click on the element. */
@Component({
  selector: 'app-custom-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './custom-icon.component.html',
  styleUrl: './custom-icon.component.scss',
})
export class CustomIconComponent {
  /** One of `Icons`; any other name shows nothing. */
  @Input() name: string | null = null;
  /** Paints the parts of the drawing that take a colour; some drawings have their own. */
  @Input() color: string | null | undefined = '#808080';
  @Input() width: number | string | null = null;
  @Input() height: number | string | null = null;

  protected readonly Icons = Icons;

  protected get drawing(): Drawing | undefined {
    return this.name && Object.hasOwn(drawings, this.name) ? drawings[this.name as Icons] : undefined;
  }

  protected getPaint(paint?: string): string | null | undefined {
    return paint === chosen ? this.color : paint;
  }

  protected getView({ view, width, height }: Drawing): string {
    if (view) return view;
    return width > 24 || height > 24 ? '0 0 24 24' : `${12 - width / 2} ${12 - height / 2} ${width} ${height}`;
  }
}
