/*
 * Shows a single heading through the same kind of frame that a real Ionic app has. The router
 * matches the empty path and puts the page into the root component's outlet.
 */
import { ChangeDetectionStrategy, Component, provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withHashLocation } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { provideIonicAngular } from '@ionic/angular/provide';

/**
 * The start measurement looks for this `h1` and ends when it can be tapped. Without it, that loop
 * would never finish.
 */
@Component({
  selector: 'app-page',
  imports: [IonContent],
  template: '<ion-content><h1>Nothing here</h1></ion-content>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class PageComponent {}

/**
 * The outlet stays empty until the router has created the page, so the routing is part of the
 * start.
 */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet /></ion-app>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class RootComponent {}

/** An empty app with Angular and Ionic, to compare with. */
void bootstrapApplication(RootComponent, {
  providers: [
    provideZonelessChangeDetection(),
    provideRouter([{ path: '', component: PageComponent }], withHashLocation()),
    provideIonicAngular({ mode: 'md' }),
  ],
});
