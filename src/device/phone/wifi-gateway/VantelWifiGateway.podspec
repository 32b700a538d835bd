Pod::Spec.new do |s|
  s.name = 'VantelWifiGateway'
  s.version = '1.0.0'
  s.summary = "Tells the address of the gateway of the phone's Wi-Fi network."
  s.license = { :type => 'Proprietary', :text => 'Part of Vantel Cloud.' }
  s.homepage = 'https://example.com/vantel-cloud'
  s.author = 'Vantel Cloud'
  s.source = { :path => '.' }
  s.source_files = 'ios/**/*.swift'
  s.ios.deployment_target = '15.0'
  s.dependency 'Capacitor'
  s.swift_version = '5.1'
end
