import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { TemplateModel } from 'corvane/template/template.model';

/** The content of a template's tile: the payee and the template's name. */
@Component({
  selector: 'template-item-small',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `
    <app-custom-icon color="var(--brand)" width="24" height="24" [name]="icon" />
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

  protected get icon(): Icons {
    const { CorrType, DocModule, DocType } = this.template;
    if (DocModule === DocumentModules.rozuvoz_curr) return Icons.usd;
    if (isCardTransfer(DocType)) return Icons.card_b2c_transfer;
    if (isBudgetType(CorrType)) return Icons.budget;
    return CorrType === ContragentTypes.SELF ? Icons.between : Icons.rub;
  }
}
