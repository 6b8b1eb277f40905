/*
 * Shows a company's payment templates in groups, or those that match a search, and opens a chosen
 * one. Entering the page starts a single subscription that reads the list at once and again after
 * each signalled change. Each answer goes into a holder bound to the company, and the groups for
 * the view are worked out from there. Leaving the page ends the subscription but keeps the search
 * text for the next visit.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { startWith, Subscription, switchMap } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { isCardTemplate, TemplateMenuComponent } from 'src/app.mobile/custom.module/template/template-menu.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { findTemplates, groupTemplates, TemplateGroup } from './template-groups';

/** So many of a group's templates show before the user asks for the rest. */
const mostShown = 5;

/** The payments that the company keeps to pay them again. */
@Component({
  selector: 'template-list-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    CustomSearchbarComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    TemplateMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './template-list.page.html',
  styleUrl: './template-list.page.scss',
})
export class TemplateListMobileComponent implements OnDestroy {
  /**
   * Set when a read fails. The error also ends the subscription, so later changes go unnoticed
   * until getTemplates runs again.
   */
  hasFailed = false;
  groups: TemplateGroup[] = [];

  /**
   * The view can reach only members of the class, so the constant is repeated here.
   */
  protected readonly mostShown = mostShown;
  /** Only those that pay themselves. */
  protected readonly isOfAutopay: boolean;
  /** The page may be kept while the user goes on to another company. */
  private readonly _known = keepForCompany<TemplateModel[] | undefined>(() => undefined);
  /**
   * The last search, kept so that a list read anew is shown under the same text.
   */
  private _text = '';
  private _reading?: Subscription;

  constructor(
    private readonly _templateService: TemplateService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _router: Router,
    { snapshot }: ActivatedRoute,
  ) {
    this.isOfAutopay = Boolean(snapshot.data['isOfAutopay']);
  }

  /**
   * True while no list is held, also after a first read that failed. An empty list counts as
   * loaded, because an empty array is truthy.
   */
  get isLoading(): boolean {
    return !this._known.value;
  }

  /** A payment may have left a template behind: the list is read anew each time. */
  ionViewWillEnter(): void {
    // Comes before the subscription, so that the first getList already follows this signal.
    this._templateService.templateListChange();
    this.getTemplates();
  }

  ionViewWillLeave(): void {
    this._reading?.unsubscribe();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  getTemplates(): void {
    this.hasFailed = false;
    this._reading?.unsubscribe();
    // The null only sets off the first read, without waiting for a change; switchMap ignores its
    // value.
    const changes = this._templateService.onTemplateChange().pipe(startWith(null));
    // A new change drops a read that is still running, so an older answer can't replace a newer
    // one.
    this._reading = changes.pipe(switchMap(() => this._templateService.getList())).subscribe({
      next: (templates) => {
        // The filter is applied before storing, so the search and templatesExist also see only
        // planned templates on the autopay page.
        this._known.value = this.isOfAutopay ? templates.filter(({ IsPlanned }) => IsPlanned) : templates;
        this.onSearch(this._text);
      },
      error: () => (this.hasFailed = true),
    });
  }

  /**
   * Null, undefined and an empty text all bring back the grouped view.
   */
  onSearch(text?: string | null): void {
    this._text = text ?? '';
    this.groups = this._text ? findTemplates(this._templates, this._text) : groupTemplates(this._templates);
  }

  protected get templatesExist(): boolean {
    return !!this._templates.length;
  }

  private get _templates(): TemplateModel[] {
    return this._known.value ?? [];
  }

  getShown({ list, showAll }: TemplateGroup): TemplateModel[] {
    // With the limit of 5, a group of 8 gives its first 5 until showAll is set, and a group of 3
    // gives all 3. The list itself isn't changed.
    return showAll ? list : list.slice(0, mostShown);
  }

  /** A transfer to a card has no page but its form. */
  toDetails(template: TemplateModel): void {
    if (isCardTemplate(template)) this._documents.toPayment(template.Id);
    else this._documents.toDetail(template.Id);
  }

  goToCreateTemplate(): void {
    void this._router.navigateByUrl(pageAddresses.newTemplate);
  }
}
