import 'src/environments/server';

// The app loads only now: its options read the bank's paths while they load.
void import('src/app.mobile/bootstrap').then(({ start }) => start());
