// The bank's addresses come first: everything else may read them while it loads.
import 'src/environments/server';

import { start } from 'src/app.mobile/bootstrap';

void start();
