import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** The top of an offer: a picture, and beside it the heading that the page sets. */
@Component({
  selector: 'app-product-preview',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class]': '"product_" + product' },
  template: `
    <div class="text"><ng-content /></div>
    @if (source) {
      <img alt="" [src]="source" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      min-height: 120px;
      padding: var(--space-5);
      overflow: hidden;
      font: var(--font-title);
      color: var(--text-on-brand);
      background: linear-gradient(120deg, var(--brand), var(--brand-light));
      border-radius: var(--radius-l);
    }

    .text {
      min-width: 0;
    }

    img {
      flex: none;
      max-width: 40%;
      max-height: 120px;
    }
  `,
})
export class ProductPreviewComponent {
  /** The kind of product. It gives the element a class `product_…`. */
  @Input() product: string | number = '';
  /** An address, also in the form `url(...)`. */
  @Input() imageSrc?: string | null;

  protected get source(): string | null | undefined {
    return this.imageSrc?.match(/^url\((.*)\)$/)?.[1] ?? this.imageSrc;
  }
}
