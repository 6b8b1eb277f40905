import 'zone.js';
import 'zone.js/testing';

import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { allKinds } from 'src/app.mobile/document-kinds';
import './on-day';

registerDocumentKinds(allKinds);
