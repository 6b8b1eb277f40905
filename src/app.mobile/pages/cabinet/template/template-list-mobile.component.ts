/*
 * Shows the templates in groups, with a search and a short view of each group. Each entry to the
 * page drops the service's list and resumes the reading; its show callback runs onSearch with the
 * last text, so a fresh list keeps the user's search. onSearch is the one place that builds
 * groups, and it carries over which of them are open. The open state in turn decides how many rows
 * getShown returns.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { TemplateItemMobileComponent } from 'src/app.mobile/custom.module/template/template-item-mobile.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { findTemplates, groupTemplates, TemplateGroup } from './template-groups';

/** How many templates of a group are shown until the user asks for all. */
const mostShown = 5;

/** The company's payment templates. */
@Component({
  selector: 'template-list-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSearchbarComponent,
    IconButtonComponent,
    LoadStateComponent,
    MoreRowsComponent,
    PageComponent,
    RouterLink,
    TemplateItemMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './template-list-mobile.component.html',
  styleUrl: './template-list-mobile.component.scss',
})
export class TemplateListMobileComponent {
  /**
   * The callback looks up _text when it runs, so it uses the text of that moment and not the
   * initial one.
   */
  readonly templates = new Reading(() => this._templateService.getList(), { show: () => this.onSearch(this._text) });
  groups: TemplateGroup[] = [];

  protected readonly mostShown = mostShown;
  protected readonly autopayList = '/cabinet/template/autopay/list';
  private _text = '';

  constructor(
    private readonly _templateService: TemplateService,
    private readonly _router: Router,
  ) {}

  /**
   * Looks at the whole list, not at the groups, so a search doesn't change the answer.
   */
  protected get hasAutopay(): boolean {
    return this._templates.some(({ IsPlanned }) => IsPlanned);
  }

  /**
   * An empty list stands in until the first reading succeeds, so grouping and searching need no
   * check of their own.
   */
  private get _templates(): TemplateModel[] {
    return this.templates.value ?? [];
  }

  ionViewWillEnter(): void {
    // Must come before resume, so that the reading doesn't begin with the list from the last
    // visit.
    this._templateService.forgetList();
    this.templates.resume();
  }

  ionViewWillLeave(): void {
    this.templates.end();
  }

  /**
   * Takes the text from the search bar, or the kept one after a reading. Null and undefined count
   * as empty and bring back the groups by kind.
   */
  onSearch(text?: string | null): void {
    this._text = text ?? '';
    // Groups that the user has opened stay open when the list is read again.
    const open = this.groups.filter(({ showAll }) => showAll).map(({ code }) => code);
    this.groups = this._text ? findTemplates(this._templates, this._text) : groupTemplates(this._templates);
    // New groups start closed, so the state is restored by code. Only the groups shown just before
    // count: the result group of a search has its own code, "filter", so its state doesn't pass to
    // the kinds.
    for (const group of this.groups) group.showAll = open.includes(group.code);
  }

  /**
   * The count applies only to an open group. Of 12 templates a closed group shows 5; opened with a
   * count of 10 it shows 10, and with 20 all 12, because slice stops at the end.
   */
  getShown({ list, showAll }: TemplateGroup, count: number): TemplateModel[] {
    return list.slice(0, showAll ? count : mostShown);
  }

  /**
   * Changes the group in place; onSearch later reads the flag from the same object.
   */
  toggleShowAll(group: TemplateGroup): void {
    group.showAll = !group.showAll;
  }

  goToCreateTemplate(): void {
    void this._router.navigateByUrl(pageAddresses.newTemplate);
  }
}
