import { Directive, Input } from '@angular/core';

import { chosen, Drawing } from './drawing';

/** An icon from a set of drawings. */
@Directive()
export abstract class DrawnIcon {
  /** One of `Icons`; any other name shows nothing. */
  @Input() name: string | null = null;
  /** The colour for the parts of the drawing that have none of their own. */
  @Input() color: string | null | undefined = '#808080';
  @Input() width: number | string | null = null;
  @Input() height: number | string | null = null;

  protected abstract readonly drawings: Record<string, Drawing>;

  protected get drawing(): Drawing | undefined {
    return this.name && Object.hasOwn(this.drawings, this.name) ? this.drawings[this.name] : undefined;
  }

  protected getPaint(paint?: string): string | null | undefined {
    return paint === chosen ? this.color : paint;
  }

  protected getView({ view, width, height }: Drawing): string {
    if (view) return view;
    return width > 24 || height > 24 ? '0 0 24 24' : `${12 - width / 2} ${12 - height / 2} ${width} ${height}`;
  }
}
