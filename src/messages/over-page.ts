import { type ApplicationRef, type ComponentRef, createComponent, type Type } from '@angular/core';

/** Draws a component over all screens, until it is destroyed. */
export function drawOverPage<Drawn>(component: Type<Drawn>, application: ApplicationRef): ComponentRef<Drawn> {
  const drawn = createComponent(component, { environmentInjector: application.injector });
  document.body.append(drawn.location.nativeElement as HTMLElement);
  application.attachView(drawn.hostView);
  return drawn;
}
