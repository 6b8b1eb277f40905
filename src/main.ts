// Must be the first import, as other files read the bank's addresses while they load.
import 'src/environments/server';

import { start } from 'src/app.mobile/bootstrap';

void start();
