import { Directive, OnDestroy, OnInit } from '@angular/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { TemplateModel } from '../template.model';
import { TemplateService } from '../template.service';
import { TemplateListType, TemplateListViewModel } from './template-list.view-model';

/** A page with the templates of one kind. The subclass names the kind and draws them. */
@Directive()
export abstract class TemplateListBaseComponent implements OnDestroy, OnInit {
  readonly type: TemplateListType = 'all';
  readonly model = new TemplateListViewModel();
  readonly templates = new Reading(() => this._templates.getList(), { show: (list) => this.model.setList(list) });

  constructor(private readonly _templates: TemplateService) {}

  ngOnInit(): void {
    this.model.filterByType(this.type);
    this.model.initFilter();
  }

  ionViewWillEnter(): void {
    this.templates.resume();
  }

  ionViewWillLeave(): void {
    this.templates.end();
  }

  ngOnDestroy(): void {
    this.model.Filter.unsubscribeFromChanges();
  }

  /** Takes the template off the list at once, before the list has been read again. */
  hideTemplate(template: TemplateModel): void {
    this.model.setList(this.model.TemplateListOriginal.filter((other) => other !== template));
  }
}
