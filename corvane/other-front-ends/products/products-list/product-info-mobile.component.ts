import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

export interface ProductInfoTable {
  InfoTable: { text: string; value: string }[];
}

/** A modal with the bank's information about a product. */
@Component({
  selector: 'product-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <dl>
      @for (row of productInfoTable?.InfoTable; track row) {
        <div>
          <dt>{{ row.text | translate }}</dt>
          <dd>{{ row.value }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl,
    dd {
      margin: 0;
    }

    div {
      padding: var(--space-3) var(--page-padding);
    }

    dt {
      font: var(--font-small);
      color: var(--text-muted);
    }

    dd {
      overflow-wrap: anywhere;
    }
  `,
})
export class ProductInfoMobileComponent extends ModalBaseComponent {
  productInfoTable?: ProductInfoTable;

  override initialize(productInfoTable: ProductInfoTable): void {
    this.productInfoTable = productInfoTable;
  }
}
