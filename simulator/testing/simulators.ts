import { createServer } from 'node:http';
import type { TestProject } from 'vitest/node';
import { createSimulator } from '../server';

/** Tests in a page can't start a server. They ask this one for a simulator of their own: each request starts one. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const running: ReturnType<typeof createSimulator>[] = [];
  const launcher = createServer((_request, response) => {
    const simulator = createSimulator({ log: () => undefined });
    running.push(simulator);
    void simulator.listen(0, '127.0.0.1').then(() => response.end(simulator.address));
  });
  await new Promise<void>((resolve) => launcher.listen(0, '127.0.0.1', resolve));
  const { port } = launcher.address() as { port: number };
  project.provide('simulators' as never, `http://127.0.0.1:${port}` as never);
  return async () => {
    launcher.close();
    await Promise.all(running.map((simulator) => simulator.close()));
  };
}
