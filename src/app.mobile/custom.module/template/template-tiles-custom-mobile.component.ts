/*
 * Reads the templates when the component starts and again whenever the template service reports a
 * change, and gives the HTML a short list of them. The Reading object holds the result; the
 * `templates` getter turns a result that isn't there yet into an empty list, so the markup can
 * loop over it without a check. The subscription to changes is opened after the first read is
 * started and closed with the component.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { TemplateItemSmallMobileComponent } from './template-item-small-mobile.component';

const maxTemplateCount = 4;

/** The company's first templates as tiles: a tap opens the payment. */
@Component({
  selector: 'template-tiles',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, LoadStateComponent, RouterLink, TemplateItemSmallMobileComponent, TranslatePipe],
  templateUrl: './template-tiles-custom-mobile.component.html',
  styleUrl: './template-tiles-custom-mobile.component.scss',
})
export class TemplateTilesCustomMobileComponent implements OnInit, OnDestroy {
  /**
   * The service returns the whole list and the cut is made here: of 10 templates the first 4
   * remain, of 2 both. The order is the one that the service gives.
   */
  readonly reading = new Reading(() => this._service.getList().pipe(map((templates) => templates.slice(0, maxTemplateCount))));

  protected readonly list = pageAddresses.templates;
  /** Placeholders while the templates are being read. */
  protected readonly places = [1, 2, 3];
  protected readonly create = pageAddresses.newTemplate;
  private _changes?: Subscription;

  constructor(
    private readonly _service: TemplateService,
    private readonly _documents: ITemplateRouteResolver,
  ) {}

  get templates(): TemplateModel[] {
    return this.reading.value ?? [];
  }

  ngOnInit(): void {
    this.reading.read();
    this._changes = this._service.onTemplateChange().subscribe(() => this.reading.refresh());
  }

  ngOnDestroy(): void {
    // Without this, a change reported after the tiles are gone would still start a refresh. The
    // `?.` covers a component that is destroyed before ngOnInit has run.
    this._changes?.unsubscribe();
  }

  protected pay({ Id }: TemplateModel): void {
    this._documents.toPayment(Id);
  }
}
