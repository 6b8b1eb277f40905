import { ChangeDetectionStrategy, Component, effect, EventEmitter, OnDestroy, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';
import { ExistingPagesService } from '../../existing-pages.service';
import { DboSearchBaseComponent } from './dbo-search-base.component';
import { DboSearchService } from './dbo-search.service';
import { HeaderSearchPopupType } from './header-search-popup-type';
