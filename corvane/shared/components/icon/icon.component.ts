/*
 * Turns the inputs into one path and draws it in one of two ways. Without a colour the picture is
 * an ordinary image. With a colour it serves as a mask over a coloured box, which is why the
 * colours inside the file don't matter then. Without a path nothing is drawn.
 */
import { ChangeDetectionStrategy, Component, Input, OnChanges, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

const libraryFolder = 'corvane/Content/images/svg/';
const applicationFolder = 'src/Content/images/svg/';

/** Shows an SVG file. With `color` the whole picture has that colour, without it the picture's own colours. */
@Component({
  selector: 'kw-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @if (fullSrc && color) {
      <span
        [style.--picture]="mask"
        [style.background-color]="color"
        [style.width]="width || '24px'"
        [style.height]="height || '24px'"
        [style.transition-duration]="transitionTime"
      ></span>
    } @else if (fullSrc) {
      <img alt="" [src]="fullSrc" [style.width]="width" [style.height]="height" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      vertical-align: middle;
    }

    span {
      mask: var(--picture) center / contain no-repeat;
      transition: background-color var(--motion);
    }
  `,
})
export class IconComponent implements OnChanges {
  /** A full path. It has priority over the icons of the two folders. */
  @Input() src?: string;
  /**
   * The name of a file without folder and extension: "bell" becomes
   * "corvane/Content/images/svg/bell.svg". It wins over `desktopIcon` when both are set.
   */
  @Input() corvaneIcon?: string;
  @Input() desktopIcon?: string;
  @Input() color?: string;
  @Input() width?: string;
  @Input() height?: string;
  @Input() transitionTime?: string;

  fullSrc = '';
  protected mask = '';

  constructor(private readonly _sanitizer: DomSanitizer) {}

  /**
   * Runs when a bound input changes. Assigning the fields from code leaves the path and the mask
   * as they were.
   */
  ngOnChanges(): void {
    this.fullSrc = this._getPath();
    // Angular checks the `src` of an image by itself, but not an address inside a style, so the
    // mask gets the same check here.
    const address = this._sanitizer.sanitize(SecurityContext.URL, this.fullSrc) ?? '';
    // These characters would end or change the quoted CSS string. A double quote becomes %22, for
    // example.
    this.mask = `url("${address.replace(/["\\\n]/g, encodeURIComponent)}")`;
  }

  private _getPath(): string {
    if (this.src) return this.src;
    if (this.corvaneIcon) return `${libraryFolder}${this.corvaneIcon}.svg`;
    return this.desktopIcon ? `${applicationFolder}${this.desktopIcon}.svg` : '';
  }
}
