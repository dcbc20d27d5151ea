#import <UIKit/UIKit.h>

#pragma clang diagnostic ignored "-Wdeprecated-declarations"

/// The app object. It does what React Native and Expo's modules expect of `UIApplication`, and UIKit no longer
/// does for apps with scenes.
@interface SceneApplication : UIApplication
@end

@implementation SceneApplication {
  UIStatusBarStyle _barStyle;
}

/// Expo's modules open the album and the camera above this window. In an app with scenes, UIKit may return
/// the wrong one, and the album doesn't open. (From SDK 58 on, Expo looks for the window itself.)
- (UIWindow *)keyWindow {
  UIWindow *covered = nil;
  for (UIScene *scene in self.connectedScenes) {
    if (![scene isKindOfClass:UIWindowScene.class]) continue;
    UIWindow *window = ((UIWindowScene *)scene).keyWindow;
    if (scene.activationState == UISceneActivationStateForegroundActive && window) return window;
    if (scene.activationState == UISceneActivationStateForegroundInactive) covered = window;
  }
  return covered ?: super.keyWindow;
}

/// React Native's `StatusBar` sets the style here. From iOS 27 on, UIKit reads the property but no longer
/// stores it, so this class does. Otherwise, the clock would be white on white.
- (void)setStatusBarStyle:(UIStatusBarStyle)style animated:(BOOL)animated {
  _barStyle = style;
  [super setStatusBarStyle:style animated:animated];
  [self.keyWindow.rootViewController setNeedsStatusBarAppearanceUpdate];
}

- (UIStatusBarStyle)statusBarStyle {
  if (@available(iOS 27, *)) return _barStyle;
  return super.statusBarStyle;
}

@end
