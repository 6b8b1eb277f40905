/*
 * Turns a text into a grid of dark and light cells and draws the dark ones as a single SVG path.
 * The encoder is loaded on demand, so nothing is drawn until it has arrived.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { loadPart } from 'corvane/core/application/load-part';

/** A text as a QR code, to be scanned from this screen. */
@Component({
  selector: 'qr-picture',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (path) {
      <svg role="img" [attr.aria-label]="'QR-код' | translate" [attr.viewBox]="'0 0 ' + size + ' ' + size">
        <path fill="currentColor" [attr.d]="path" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 200px;
      color: #000;
      background: #fff;
    }

    svg {
      display: block;
      width: 200px;
      height: 200px;
      margin: 0 auto;
      shape-rendering: crispedges;
    }
  `,
})
export class QrPictureComponent {
  /**
   * Cells per side, used for the viewBox, so that one cell is one unit of the path.
   */
  size = 0;
  path = '';

  @Input({ required: true }) set text(text: string) {
    void loadPart(() => import('qr')).then(({ encodeQR }) => {
      const cells = encodeQR(text, 'raw');
      this.size = cells.length;
      // Each dark cell becomes a unit square at column x, row y. A dark cell in column 2 of row 0
      // gives "M2 0h1v1h-1z"; light cells add nothing.
      this.path = cells.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : []))).join('');
    });
  }
}
