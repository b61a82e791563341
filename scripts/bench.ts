/** Prints how fast the parts that should be fast are, each beside the same work done the plain way. */
import { crowdOpensMainPage, longAnswerStreams } from '../tests/bench/server-load';

const row = (what: string, figure: string) => console.log(`${what.padEnd(64)} ${figure}`);

async function serverFigures(): Promise<void> {
  const crowd = await crowdOpensMainPage();
  row(
    '200 phones open the main page at once',
    `${crowd.files} files in ${crowd.seconds.toFixed(1)} s, ${crowd.damaged} damaged`,
  );
  const { megabytes, growth } = await longAnswerStreams();
  row(
    `An AI answer of ${megabytes} MB streams through the server`,
    `memory grows by ${growth.toFixed(1)} MB`,
  );
}

async function main(): Promise<void> {
  await serverFigures();
}

main().catch((fault: Error) => {
  console.error(fault);
  process.exitCode = 1;
});
