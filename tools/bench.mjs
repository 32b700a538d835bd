// `npm run bench`: builds the app and measures what has a budget.
import { build } from './build.mjs';
import { install } from './install.mjs';
import { run } from './run.mjs';

await install();
await build();
await run('tsx', 'tools/bench.ts');
