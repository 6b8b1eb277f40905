import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { TemplateModel } from 'corvane/template/template.model';

interface TemplateAction {
  Title: string;
  run: () => void;
}

export function isCardTemplate({ DocType }: TemplateModel): boolean {
  return isCardTransfer(DocType);
}

/** What can be done with a template, wherever it is shown. */
@Component({
  selector: 'template-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, TranslatePipe],
  template: `
    <kw-content-menu [inversion]="true">
      @for (action of actions; track action.Title) {
        <button type="button" class="content-menu__item" (click)="action.run()">{{ action.Title | translate }}</button>
      }
    </kw-content-menu>
  `,
})
export class TemplateMenuComponent {
  @Input({ required: true }) template!: TemplateModel;
  @Output() readonly deleted = new EventEmitter<void>();

  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _router: Router,
  ) {}

  get actions(): TemplateAction[] {
    const { Id, IsPlanned } = this.template;
    const isCard = isCardTemplate(this.template);
    return [
      { Title: 'Оплатить', run: () => this._documents.toPayment(Id) },
      { Title: 'Изменить', run: () => this._documents.toEdit(Id) },
      ...(isCard
        ? []
        : [{ Title: IsPlanned ? 'Изменить автоплатеж' : 'Создать автоплатеж', run: () => this._documents.createTemplatePlan(Id) }]),
      ...(IsPlanned ? [{ Title: 'Удалить автоплатеж', run: () => this._endPlan() }] : []),
      { Title: 'История операций', run: () => void this._router.navigate(['/cabinet/template/details', Id, 'history']) },
      {
        Title: 'Удалить',
        run: () => this._documents.deleteTemplate(Id).subscribe({ next: () => this.deleted.emit(), error: () => undefined }),
      },
    ];
  }

  private _endPlan(): void {
    const { template } = this;
    this._documents.deleteTemplatePlan(template.Id).subscribe({ next: () => (template.IsPlanned = false), error: () => undefined });
  }
}
